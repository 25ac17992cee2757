using System.Globalization;

namespace Gildbrook.Game.Ingame;

/// <summary>
/// Changes the current level, for testing. The panel covers the host, so that everything needed for playing stays
/// visible.
/// </summary>
public abstract class CheatPanel : Box
{
    private const double SpeedStep = 0.5;
    private const float ButtonWidth = 142;
    private const float ButtonHeight = 43;
    private const float Gap = 6;
    private const int Columns = 3;

    private readonly Box _panel = new("Panel", at: (12, 12), anchor: Anchor.BottomLeft, pivot: (0, 0), isShown: false);
    private readonly Label _txtCurrentTimeScale = new("", Theme.SmallestSize, outline: Theme.OnDark);

    protected CheatPanel(string name)
        : base(name, anchor: Anchor.Fill)
    {
    }

    public void GameSpeedUp() => ChangeSpeed(SpeedStep);

    public void GameSpeedDown() => ChangeSpeed(-SpeedStep);

    protected static Box MakeButton(string name, Action click, (float X, float Y) at = default, Anchor? anchor = null) =>
        new(name, at, size: (ButtonWidth, ButtonHeight), anchor)
    {
        new Image("panel_row"),
        new Button(click) { TakesQuickClicks = true },
        new Box("Name", size: (-16, 0), anchor: Anchor.Fill) { new Label(name, Theme.SmallestSize, Theme.Ink) { SmallestSize = 12 } },
    };

    /// <summary>Creates a text field for numbers.</summary>
    protected static Box MakeInput(string name, out InputField field)
    {
        field = new InputField(name.ToLowerInvariant(), Theme.SmallestSize, Theme.Ink, margin: 20)
        {
            MaxLength = 5,
            Accepts = char.IsAsciiDigit,
        };
        return new Box(name, size: (ButtonWidth, ButtonHeight)) { new Image("panel_input"), field };
    }

    /// <summary>Adds buttons below those for the speed of the game.</summary>
    protected void AddCommands(params ReadOnlySpan<Box> commands)
    {
        int rows = 1 + ((commands.Length + Columns - 1) / Columns);
        var list = new Box("Commands", anchor: Anchor.Fill)
        {
            new Grid(Columns, ButtonWidth, ButtonHeight) { Gap = new Vector2(Gap), Margin = new Margin(Gap, Gap, Gap, Gap) },
            MakeButton("Slower", GameSpeedDown),
            new Box("Speed", size: (ButtonWidth, ButtonHeight)) { _txtCurrentTimeScale },
            MakeButton("Faster", GameSpeedUp),
        };
        foreach (Box command in commands)
            list.Add(command);
        _panel.Size = new Vector2((Columns * (ButtonWidth + Gap)) + Gap, (rows * (ButtonHeight + Gap)) + Gap);
        _panel.Add(new Image(Picture.White) { Tint = Theme.Veil.Fade(0.85f) });
        _panel.Add(list);
        Add(_panel);
        Add(MakeButton("Cheats", () => _panel.IsShown = !_panel.IsShown, at: (-153, 30), Anchor.BottomRight));
        ShowSpeed();
    }

    /// <summary>Closes the panel, for commands that affect the whole board.</summary>
    protected void Close() => _panel.IsShown = false;

    /// <summary>Shows a text in place of the speed.</summary>
    protected void ShowNote(string text) => _txtCurrentTimeScale.Text = text;

    private void ChangeSpeed(double by)
    {
        // Popups don't open while time stands still, and then nothing could be clicked.
        if (App.Clock.TimeScale + by <= 0)
            return;

        App.Clock.TimeScale += by;
        ShowSpeed();
    }

    private void ShowSpeed() => ShowNote(string.Create(CultureInfo.InvariantCulture, $"speed: {App.Clock.TimeScale:0.0}"));
}
