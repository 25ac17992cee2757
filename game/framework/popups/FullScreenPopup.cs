namespace Gildbrook.Game.Framework.Popups;

/// <summary>A popup that fills the screen, has no opening or closing animation and ignores the back key.</summary>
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
