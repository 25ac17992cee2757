using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>The popups of a level come up from below the screen.</summary>
public abstract class PopUpForIngame : DefaultPopup
{
    /// <summary>The last part of the way is no longer seen.</summary>
    private const float StandsAfter = 0.3f;

    protected override float InSeconds => 0.5f;

    public override void PlayPopupInAnimation()
    {
        base.PlayPopupInAnimation();
        Object.TweenNothing(StandsAfter).OnEnd(EnableColliders);
    }

    public override void PopupCreated()
    {
        StartPosition = new Vector3(0, -2 * Screen.Height, 0);
        base.PopupCreated();
    }
}
