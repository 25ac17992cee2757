namespace Gildbrook.Game.Framework.Popups;

/// <summary>Fills the screen, neither slides in nor out, and does not hear the back key.</summary>
public abstract class FullScreenPopup : DefaultPopup
{
    public override void PlayPopupInAnimation()
    {
        EnableColliders();
        PlayedIn();
    }

    public override Sequence PlayPopupOutAnimation()
    {
        DisableColliders();
        return new Sequence(Object).OnEnd(() => Object.LocalPosition = StartPosition);
    }

    public override bool IgnoreBackButton() => true;
}
