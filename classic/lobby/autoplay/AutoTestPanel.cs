using System.Globalization;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Classic.Lobby.AutoPlay;

/// <summary>Settings of auto play: which levels, how often and how fast.</summary>
public sealed class AutoTestPanel : DefaultPopup
{
    private bool _isStarting;

    public static void Show() => PopupManager.Instance.ShowPopup(Build);

    public override void OnPopupClosed()
    {
        base.OnPopupClosed();
        if (_isStarting)
            AutoPlayRun.Start();
    }

    private static SceneObject Build()
    {
        FenLarkGlobalDataStorage settings = FenLarkGlobalDataStorage.Instance;
        var popup = new AutoTestPanel();
        var frame = new WindowFrame("Window", "Auto play", (1000, 860), popup.Close);
        frame.Content.Add(new Box("Fields", at: (0, 70), size: (800, 460))
        {
            new Column { Gap = 18 },
            MakeField("First level", settings.AutoPlayStartLevel, value => settings.AutoPlayStartLevel = value),
            MakeField("Last level", settings.AutoPlayEndLevel, value => settings.AutoPlayEndLevel = value),
            MakeField("Rounds", settings.AutoPlayRepeatCount, value => settings.AutoPlayRepeatCount = value),
            MakeField("Time scale", settings.AutoPlayTimeScale, value => settings.AutoPlayTimeScale = value),
        });
        frame.Content.Add(new ButtonRow(gap: 0) { new PlateButton("StartAutoPlay", Plate.Primary, "Start", popup.StartAutoPlay) });
        return new Box("AutoTestPanel") { frame, popup };
    }

    /// <summary>Makes an input for a whole number above 0. Any other text leaves the setting unchanged.</summary>
    private static Box MakeField(string name, int value, Action<int> set)
    {
        var input = new InputField(name, Theme.CounterSize, Theme.Ink) { MaxLength = 4, Accepts = char.IsAsciiDigit, Text = $"{value}" };
        input.Ended += text =>
        {
            if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int typed) && typed > 0)
                set(typed);
        };
        return new Box(name, size: (800, 96))
        {
            new Box("Name", size: (400, 96), anchor: Anchor.Left, pivot: (0, 0.5f)) { Theme.Row(name) },
            new Box($"{name} field", size: (380, 96), anchor: Anchor.Right, pivot: (1, 0.5f)) { new Image("panel_input"), input },
        };
    }

    private void StartAutoPlay()
    {
        _isStarting = true;
        Close();
    }
}
