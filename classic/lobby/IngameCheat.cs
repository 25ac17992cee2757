using System.Globalization;
using Gildbrook.Classic.Tutorials;
using Gildbrook.Game.Data;
using Gildbrook.Game.Ingame;

namespace Gildbrook.Classic.Lobby;

/// <summary>Buttons for cheats on the classic board. Pieces can only be placed while it is the player's turn.</summary>
public sealed class IngameCheat : CheatPanel
{
    private const int Row = 5;
    private const int Middle = 5;

    private readonly InputField _inputLevel;
    private readonly InputField _inputContinueCount;

    public IngameCheat()
        : base("IngameCheat") => AddCommands(
            MakeButton("LevelClear", LevelClear),
            MakeButton("OneMove", MoveCountTo3),
            MakeButton("Rockets", () => Create("R1_b1", 0, 1, 2, 3)),
            MakeButton("Boomerangs", () => Create("B_b1", Middle, Middle + 1)),
            MakeButton("TNT", () => Create("T_b1", Middle)),
            MakeButton("UFO", () => Create("UFO", Middle)),
            MakeButton("Cushion", () => Create("ocu", Middle)),
            MakeButton("Bricks", () => Create("obr", 0, 1, 2, 3, 4)),
            MakeButton("Rope", () => Cover("oro")),
            MakeButton("Acrylic", () => Cover("oac")),
            MakeButton("Pudding", () => Cover("opu")),
            MakeButton("FinaleCoins", ShowFinaleCoins),
            MakeButton("Groups", static () => GameManager.Instance.getController<BlockPreviewIconController>().Toggle()),
            MakeButton("MergeAll", ShowMerge),
            MakeButton("ColourBlast", () => Show(SeldomSeen.BlastColour)),
            MakeButton("FlyingWood", () => Show(SeldomSeen.FlyWood)),
            MakeButton("RunningPaint", () => Show(SeldomSeen.RunPaint)),
            MakeButton(
                "PulsingHint", () => Show(static _ => GameManager.Instance.getController<HintController>().PlayHintEffectBrimholt())),
            MakeButton("JumpingPair", ShowJump),
            MakeInput("Level", out _inputLevel),
            MakeInput("Streak", out _inputContinueCount),
            MakeButton("AfterLosses", () => ShowMoveChange(isFailUser: true)),
            MakeButton("AfterWins", () => ShowMoveChange(isFailUser: false)));

    /// <summary>Sets the remaining moves to 1, although its name says 3.</summary>
    public void MoveCountTo3() => IngameDataStorage.Instance.moveCount.Value = 1;

    /// <summary>Wins the level. Cancels a selected tool and a running tutorial first.</summary>
    public void LevelClear()
    {
        HardItemManager tools = GameManager.Instance.getController<HardItemManager>();
        tools.Cancel();
        tools.FreeItem = null;
        App.Scenes.Find<TutorialManager>()?.Stop();
        IngameDataStorage.Instance.CompleteGoals();
        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.LEVEL_RESULT_CHECK, default, needDelay: true);
    }

    /// <summary>Replaces the blocks in the given columns of row 5 with new pieces. Skips cells outside the board.</summary>
    public void Create(string code, params ReadOnlySpan<int> columns)
    {
        foreach (int column in columns)
        {
            if (FindFree(column) is not { } slot)
                continue;

            slot.DestroyBlock();
            slot.AddBlock(BlockFactory.Instance.GetBlock(code));
        }
    }

    /// <summary>Puts a cover on the block in the middle of row 5, unless it has one already.</summary>
    public void Cover(string code)
    {
        if (FindFree(Middle) is { } slot && slot.getBlock() is { BlockCover: null })
            slot.AddBlockCover((BlockCover)BlockFactory.Instance.GetBlock(code));
    }

    private static void Show(Action<TileSlot> action)
    {
        if (FindFree(Middle) is { } slot)
            action(slot);
    }

    private void ShowMerge()
    {
        Create("R0_b1", Middle - 1, Middle + 1);
        Create("T_b2", Middle);
        Show(SeldomSeen.MergeSpecials);
    }

    private void ShowJump()
    {
        Create("R0_b1", Middle);
        Create("B_b2", Middle + 1);
        if (FindFree(Middle) is { } slot && FindFree(Middle + 1) is { } beside)
            SeldomSeen.JumpTogether(slot, beside);
    }

    private static TileSlot? FindFree(int column)
    {
        InputController input = GameManager.Instance.getController<InputController>();
        return input.TouchEnable()
            && input.CurrentState == INPUT_STATE.DEFAULT
            && MapDataManager.Instance.getTileSlot(column, Row) is { IsLive: true } slot
            ? slot
            : null;
    }

    /// <summary>Shows the coins that the remaining moves would bring.</summary>
    private void ShowFinaleCoins() =>
        ShowNote(string.Create(
            CultureInfo.InvariantCulture, $"{FinaleCoinDB.GetCoin(IngameDataStorage.Instance.moveCount.Value):0} coins"));

    private void ShowMoveChange(bool isFailUser)
    {
        if (!int.TryParse(_inputLevel.Text, out int level) || !int.TryParse(_inputContinueCount.Text, out int streak))
            return;

        int moves = DataManager.GameInfo.GetDynamicBalancingMoveCount(level, streak, isFailUser);
        ShowNote(string.Create(CultureInfo.InvariantCulture, $"{moves:+0;-0;0} moves"));
        App.Log.Info($"Level {level} after {streak} {(isFailUser ? "losses" : "wins")}: {moves} moves", nameof(IngameCheat));
    }
}
