using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Ingame;

namespace Gildbrook.Game.Previews;

/// <summary>
/// Previews of all special blocks and pairs of them, such as "skill-bomb" and "skill-rainbow-vertical". Also of matches
/// that make specials, start boosters, praise, and shapes found in a group of equal blocks.
/// </summary>
internal static class SkillPreviews
{
    private const int UsedColumns = 9;

    private static readonly E_Blocktype[] _kinds =
    [
        E_Blocktype.VERTICAL,
        E_Blocktype.HORIZONTAL,
        E_Blocktype.BOMB,
        E_Blocktype.BOOMERANG,
        E_Blocktype.RAINBOW,
    ];

    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        .. _kinds.Select(static kind => Show($"skill-{Word(kind)}", kind, E_Blocktype.NORMAL)),
        Show("skill-toyball", E_Blocktype.TOYBALL, E_Blocktype.NORMAL),
        Show("skill-toyball-toyball", E_Blocktype.TOYBALL, E_Blocktype.TOYBALL),
        Show("skill-bonusbomb", E_Blocktype.BONUSBOMB, E_Blocktype.NORMAL),
        Show("skill-bigbonusbomb", E_Blocktype.BIGBONUSBOMB, E_Blocktype.NORMAL),
        new("skill-start-boosters", static () =>
        {
            foreach (BOOSTER_IID booster in Enum.GetValues<BOOSTER_IID>())
                FenLarkGlobalDataStorage.Instance.AddBooster(new START_BOOSTER_DATA(booster));
            LevelTrial.Start(Board());
        }),
        new("matches", static () =>
        {
            LevelTrial.Start(Board());
            SceneObject.Spawn("MatchShow").Add(new MatchShow()).Object.Keep();
        }),
        new("colour-packing", static () =>
        {
            LevelTrial.Start(Board());
            SceneObject.Spawn("PackingShow").Add(new PackingShow()).Object.Keep();
        }),
        .. ((int[])[1, 20, 68, 90]).Select(static level => KeyValuePair.Create($"win-{level}", (Action)(() =>
        {
            LevelTrial.Start(LevelCatalogue.Find(App.Current.Options.PackageFiles, level)!);
            SceneObject.Spawn("WinShow").Add(new WinShow()).Object.Keep();
        }))),
        new("toasts", static () => SceneObject.Spawn("ToastShow").Add(new ToastShow())),
        .. _kinds.SelectMany(
            static (kind, i) => _kinds.Take(i + 1).Select(other => Show($"skill-{Word(kind)}-{Word(other)}", kind, other))),
    ];

    private static string Word(E_Blocktype kind) => kind.ToString().ToLowerInvariant();

    private static KeyValuePair<string, Action> Show(string name, E_Blocktype first, E_Blocktype second) => new(name, () =>
    {
        LevelTrial.Start(Board());
        SceneObject.Spawn("SkillShow").Add(new SkillShow(first, second)).Object.Keep();
    });

    private static LevelDataByFNW Board()
    {
        const string Column = "TA.S1:BA-TA:BA-TA:BA-TA:BA-TA:BA-TA:BA-TA:BA-TA:BA-TA:BA";
        const string Unused = "O-O-O-O-O-O-O-O-O";
        return new LevelDataByFNW
        {
            move_cnt = 999,
            drop_data = "10,10,10,10,10,0,0,0",
            clear_condition = "BA.C1:999-BA.C3:999",
            board_data = string.Join(
                '-',
                Enumerable.Range(0, GameEngineConfig.MAX_BOARD_COLUMN).Select(static column => column < UsedColumns ? Column : Unused)),
        };
    }
}
