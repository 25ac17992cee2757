using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>Leaves the level without a way through the settings. Only developers see it.</summary>
public sealed class UIQuit : Box
{
    private readonly Button _buttonQuit;

    public UIQuit((float X, float Y) at, Action quit)
        : base("Quit", at, size: (84, 84))
    {
        _buttonQuit = new Button(quit) { ClickSound = SoundNames.SFX_Click };
        Add(new Image("button_close"));
        Add(_buttonQuit);
    }

    public void SetEnable(bool enable) => _buttonQuit.IsInteractable = enable;

    /// <summary>Gone while a tool is aimed.</summary>
    public void SetEnableItemMode(bool enable) => IsShown = !enable;
}
