using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Popups;

/// <summary>A popup that falls in from above.</summary>
public abstract class AlertPopup : DefaultPopup
{
    protected AlertPopup() => StartPosition = new Vector3(0, 1.5f * Screen.Height, 0);

    protected override float InSeconds => 0.5f;
}
