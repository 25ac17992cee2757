using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>The popups of a level come up from below the screen.</summary>
public abstract class PopUpForIngame : DefaultPopup
{
    protected override float InSeconds => 0.5f;

    public override void PopupCreated()
    {
        StartPosition = new Vector3(0, -2 * Screen.Height, 0);
        base.PopupCreated();
    }
}
