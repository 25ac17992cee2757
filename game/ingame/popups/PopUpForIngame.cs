using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>Base of the popups in a level, which enter from below.</summary>
public abstract class PopUpForIngame : DefaultPopup
{
    /// <summary>Seconds until the popup has visibly stopped. The last part of the movement is too small to notice.</summary>
    private const float StandsAfter = 0.3f;

    protected PopUpForIngame() => StartPosition = new Vector3(0, -2 * Screen.Height, 0);

    protected override float InSeconds => 0.5f;

    public override void PlayPopupInAnimation()
    {
        base.PlayPopupInAnimation();
        Object.TweenNothing(StandsAfter).OnEnd(EnableColliders);
    }
}
