using System.Globalization;
using Gildbrook.Classic.Tutorials;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Events;

namespace Gildbrook.Classic.Lobby;

/// <summary>Changes the running level from a panel that opens in the lower right corner. Pieces can be put in the player's turn only.</summary>
public sealed class IngameCheat : Box
{
    private const double SpeedStep = 0.5;
    private const float ButtonWidth = 146;
    private const float ButtonHeight = 46;
    private const float Gap = 6;
    private const int Row = 5;
    private const int Middle = 5;

    private readonly Box _panel;
    private readonly Label _txtCurrentTimeScale = new("", Theme.SmallestSize, outline: Theme.OnDark);
    private readonly InputField _inputLevel = MakeInput("level");
    private readonly InputField _inputContinueCount = MakeInput("streak");

    public IngameCheat()
        : base("IngameCheat", size: (0, 0), anchor: Anchor.BottomRight)
    {
        _panel = new Box("Panel", at: (-12, 60), size: ((3 * ButtonWidth) + (4 * Gap), (9 * ButtonHeight) + (10 * Gap)), pivot: (1, 0), isShown: false)
        {
            new Image(Picture.White) { Tint = Theme.Veil.Fade(0.85f) },
            new Box("Commands", anchor: Anchor.Fill)
            {
                new Grid(3, ButtonWidth, ButtonHeight) { Gap = new Vector2(Gap), Margin = new Margin(Gap, Gap, Gap, Gap) },
                MakeButton("Slower", GameSpeedDown),
                new Box("Speed", size: (ButtonWidth, ButtonHeight)) { _txtCurrentTimeScale },
                MakeButton("Faster", GameSpeedUp),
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
                MakeButton("PulsingHint", () => Show(static _ => GameManager.Instance.getController<HintController>().PlayHintEffectBrimholt())),
                MakeButton("JumpingPair", ShowJump),
                new Box("Level", size: (ButtonWidth, ButtonHeight)) { new Image("panel_input"), _inputLevel },
                new Box("Streak", size: (ButtonWidth, ButtonHeight)) { new Image("panel_input"), _inputContinueCount },
                MakeButton("AfterLosses", () => ShowMoveChange(isFailUser: true)),
                MakeButton("AfterWins", () => ShowMoveChange(isFailUser: false)),
            },
        };
        Add(_panel);
        Add(MakeButton("Cheats", () => _panel.IsShown = !_panel.IsShown, at: (-80 - (ButtonWidth / 2), 30)));
        ShowSpeed();
    }

    public void GameSpeedUp() => ChangeSpeed(SpeedStep);

    public void GameSpeedDown() => ChangeSpeed(-SpeedStep);

    /// <summary>Leaves one move, whatever its name says.</summary>
    public void MoveCountTo3() => IngameDataStorage.Instance.moveCount.Value = 1;

    /// <summary>Whatever the player was about to do with a tool or a guide ends here.</summary>
    public void LevelClear()
    {
        HardItemManager tools = GameManager.Instance.getController<HardItemManager>();
        tools.Cancel();
        tools.FreeItem = null;
        App.Scenes.Find<TutorialManager>()?.Stop();
        IngameDataStorage.Instance.CompleteGoals();
        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.LEVEL_RESULT_CHECK, default, needDelay: true);
    }

    /// <summary>Puts a new piece in the place of the old one on these columns of a row in the middle. Cells that lie off the board stay so.</summary>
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

    /// <summary>Only a block without a cover gets one.</summary>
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
        return input.TouchEnable() && input.CurrentState == INPUT_STATE.DEFAULT && MapDataManager.Instance.getTileSlot(column, Row) is { IsLive: true } slot ? slot : null;
    }

    private static Label MakeLabel(string text) => new(text, Theme.SmallestSize, Theme.Ink) { SmallestSize = 12 };

    private static InputField MakeInput(string hint) => new(hint, Theme.SmallestSize, Theme.Ink, margin: 12) { MaxLength = 5, Accepts = char.IsAsciiDigit };

    private static Box MakeButton(string name, Action click, (float X, float Y) at = default) => new(name, at, size: (ButtonWidth, ButtonHeight))
    {
        new Image("panel_row"),
        new Button(click),
        new Box("Name", size: (-16, 0), anchor: Anchor.Fill) { MakeLabel(name) },
    };

    /// <summary>Time can stand still, but not run backwards.</summary>
    private void ChangeSpeed(double by)
    {
        App.Clock.TimeScale = Math.Max(App.Clock.TimeScale + by, 0);
        ShowSpeed();
    }

    private void ShowSpeed() => _txtCurrentTimeScale.Text = string.Create(CultureInfo.InvariantCulture, $"speed: {App.Clock.TimeScale:0.0}");

    /// <summary>What the moves that are left would bring.</summary>
    private void ShowFinaleCoins() =>
        _txtCurrentTimeScale.Text = string.Create(CultureInfo.InvariantCulture, $"{FinaleCoinDB.GetCoin(IngameDataStorage.Instance.moveCount.Value):0} coins");

    private void ShowMoveChange(bool isFailUser)
    {
        if (!int.TryParse(_inputLevel.Text, out int level) || !int.TryParse(_inputContinueCount.Text, out int streak))
            return;

        int moves = DataManager.GameInfo.GetDynamicBalancingMoveCount(level, streak, isFailUser);
        _txtCurrentTimeScale.Text = string.Create(CultureInfo.InvariantCulture, $"{moves:+0;-0;0} moves");
        App.Log.Info($"Level {level} after {streak} {(isFailUser ? "losses" : "wins")}: {moves} moves", nameof(IngameCheat));
    }
}
