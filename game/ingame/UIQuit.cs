using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>A button that leaves the level directly. Only for developers.</summary>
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

    /// <summary>Hides the button while a tool is being aimed.</summary>
    public void SetEnableItemMode(bool enable) => IsShown = !enable;
}
