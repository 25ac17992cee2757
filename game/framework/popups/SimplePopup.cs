namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// A popup that appears in the middle and leaves downwards. Its buttons work only while it is on top and not moving.
/// </summary>
public abstract class SimplePopup : PopupBase
{
    private Sequence? _inAnimation;
    private bool _isUsable;

    protected Vector3 StartPosition { get; init; }

    protected Vector3 OutPosition { get; init; } = new(0, -1.1f * Screen.Height, 0);

    /// <summary>Length of the opening animation. The buttons work only after it, so it must not outlast the movement.</summary>
    protected virtual float InSeconds => 0.35f;

    /// <summary>Length of the closing animation. The next popup and the close callback wait for its end.</summary>
    protected virtual float OutSeconds => 0.3f;

    protected TLog Log => field ??= new TLog(GetType().Name, true);

    public override void PopupCreated()
    {
        FrameCreated = App.Clock.TickNumber;
        DisableColliders();
        Object.LocalPosition = StartPosition;
    }

    public override void PlayPopupInAnimation()
    {
        bool isNew = Object.LocalPosition == Vector3.Zero;
        _inAnimation = new Sequence(Object)
            .Append(Object.TweenLocalPosition(Vector3.Zero, InSeconds).Ease(Ease.OutExpo))
            .OnEnd(FinishIn);
        if (!isNew)
            return;

        Object.LocalScale = new Vector3(0.8f, 0.8f, 1);
        Object.TweenScale(1, InSeconds).Ease(Ease.OutBack);
    }

    public override Sequence PlayPopupOutAnimation()
    {
        StopIn();
        return new Sequence(Object).Append(Object.TweenLocalPosition(OutPosition, OutSeconds).Ease(Ease.InQuad));
    }

    public override void PlayPopupOutFast()
    {
        StopIn();
        Object.LocalPosition = StartPosition;
    }

    /// <summary>True until the popup can be used, so that players don't decline an offer before they have seen it.</summary>
    public override bool IgnoreBackButton() => !_isUsable;

    protected void EnableColliders() => SetButtons(true);

    protected void DisableColliders() => SetButtons(false);

    /// <summary>Ends the opening. For popups with their own opening animation.</summary>
    protected void FinishIn()
    {
        _inAnimation = null;
        EnableColliders();
        foreach (Gleam gleam in Object.GetAll<Gleam>())
            gleam.Play();
        PlayedIn();
    }

    /// <summary>Called when the popup has stopped moving and can be used.</summary>
    protected virtual void PlayedIn()
    {
    }

    private void StopIn()
    {
        _inAnimation?.Stop();
        _inAnimation = null;
        Object.StopTweens();
        Object.LocalScale = Vector3.One;
        DisableColliders();
    }

    private void SetButtons(bool isUsable)
    {
        _isUsable = isUsable;
        foreach (Button button in Object.GetAll<Button>())
            button.Enabled = isUsable;
    }
}
