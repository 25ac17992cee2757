using System.Globalization;
using Gildbrook.Classic.Screens.Offers;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame;

namespace Gildbrook.Classic.Screens;

/// <summary>
/// Previews of the classic board. A level that ends starts again. Other previews show effects, wins and offers.
/// </summary>
public static class ClassicPreviews
{
    /// <param name="package">The files shipped with the game.</param>
    public static Dictionary<string, Action> List(IFileStore package) => ReadLevels(package)
        .Select(static level => KeyValuePair.Create(
            string.Create(CultureInfo.InvariantCulture, $"classic-{level.gid:00}"), (Action)(() => Play(level.gid))))
        .Concat(Enumerable.Range(0, (EffectTable.Lines.Count() + EffectGallery.EffectsPerPage - 1) / EffectGallery.EffectsPerPage)
            .Select(static page => KeyValuePair.Create(
                $"classic-effects-{page + 1}", (Action)(() => App.Current.Scenes.Add(new Canvas { EffectGallery.Make(page) })))))
        .Concat(
        [
            new("classic-win", static () =>
            {
                Play(8);
                SceneObject.Spawn("WinShow").Add(new ClassicWinShow()).Object.Keep();
            }),
            new("classic-finale", static () => PlayFinale(movesLeft: 5)),
            new("classic-finale-super", static () => PlayFinale(movesLeft: 0)),
            new("classic-booster-offer", static () => OfferBooster(owned: 2)),
            new("classic-booster-offer-sale", static () => OfferBooster(owned: 0)),
            new("classic-moves-for-ad", static () => Show(static () => PopUpIngameMoveRewardAD.Build(
                [new GoalCount("b1", 2), new GoalCount("oac2", 0), new GoalCount("b2", 120)], isHard: true))),
        ])
        .ToDictionary();

    private static List<LevelData> ReadLevels(IFileStore package) =>
        RecordJson.Read<List<LevelData>>(package.ReadText("classic/levels.json")!)!;

    private static void PlayFinale(int movesLeft)
    {
        ClassicScene.AddRoom();
        Play();

        void Play() => LevelClearTextEffect.Play((int)BoardLayer.TutorialGuide, movesLeft, Play);
    }

    private static void OfferBooster(int owned)
    {
        foreach (BOOSTER_IID booster in Enum.GetValues<BOOSTER_IID>())
            DataManager.MyInfo.SetItemCount((int)booster, owned);
        Show(PopUpBoosterRecommend.Build);
    }

    private static void Show(Func<SceneObject> popup)
    {
        ClassicScene.AddRoom();
        App.Current.Scenes.Add(PopupCanvas.Make());
        PopupManager.Instance.ShowPopup(popup);
    }

    private static void Play(int number)
    {
        App app = App.Current;
        LevelData level = ReadLevels(app.Options.PackageFiles).First(level => level.gid == number);
        if (!SceneController.IsActivated)
            SceneObject.Spawn("SceneController").Add(new SceneController()).Object.Keep();
        app.Scenes.Register(nameof(EnumSceneNames._2_Lobby), () => ClassicScene.Open(level, EnumSceneNames._2_Lobby));
        ClassicScene.Open(level, EnumSceneNames._2_Lobby);
    }
}
