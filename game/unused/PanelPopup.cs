using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Unused;

/// <summary>
/// A panel that grows over the darkened screen. The back key or a click beside it closes it. Open it with
/// <see cref="PopupManagerFNW"/>.
/// </summary>
public abstract class PanelPopup : UIObject
{
    private const float Darkness = 0.82f;
    private const float SmallScale = 0.6f;
    private const float PanelSeconds = 0.3f;

    private readonly Image _blocker = new(Picture.White) { Tint = Theme.Veil.Fade(0) };
    private readonly Fade _fade = new() { Alpha = 0 };
    private Box _panel = null!;

    public bool IsHide { get; private set; } = true;

    protected virtual float FadeInSeconds => 0.25f;

    /// <summary>Seconds during which the panel shrinks before it fades out.</summary>
    protected virtual float FadeOutDelay => 0;

    protected virtual float FadeOutSeconds => 0.2f;

    public void Show()
    {
        if (!IsHide)
            return;

        IsHide = false;
        RegisterCloseButtonEvent(Hide);
        _blocker.TweenAlpha(Darkness, 0.2f);
        _fade.TweenAlpha(1, FadeInSeconds);
        _panel.LocalScale = new Vector3(SmallScale, SmallScale, 1);
        _panel.TweenScale(1, PanelSeconds).Ease(Ease.OutBack);
    }

    public void Hide() => Hide(onHidden: null);

    /// <param name="onHidden">Called when the panel is no longer visible.</param>
    protected void Hide(Action? onHidden)
    {
        if (IsHide)
            return;

        IsHide = true;
        RemoveCloseButtonEvent();
        _panel.TweenScale(SmallScale, PanelSeconds).Ease(Ease.InBack);
        _fade.TweenAlpha(0, FadeOutSeconds).Delay(FadeOutDelay);
        _blocker.TweenAlpha(0, FadeOutSeconds).Delay(FadeOutDelay).OnEnd(() =>
        {
            Object.Destroy();
            onHidden?.Invoke();
        });
    }

    /// <summary>Adds the panel to its blocker.</summary>
    protected Box Assemble(Box panel)
    {
        _panel = panel;
        _panel.Add(_fade);
        return new Box(GetType().Name, anchor: Anchor.Fill)
        {
            new Box("Blocker", anchor: Anchor.Fill) { _blocker, new Button(Hide) { GivesWay = false } },
            _panel,
            this,
        };
    }
}
