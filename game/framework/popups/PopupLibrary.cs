namespace Gildbrook.Game.Framework.Popups;

/// <summary>The parent object of a scene's popups, and the dark background behind them.</summary>
public sealed class PopupLibrary : Component
{
    private const float ShownAlpha = 0.6f;
    private const float LighterAlpha = 0.2f;
    private const float ShowSeconds = 0.3f;
    private const float HideSeconds = 0.25f;

    /// <summary>
    /// Fade time of the background. It is longer than a popup's closing animation, so that the screen doesn't flash when
    /// another popup follows at once.
    /// </summary>
    private const float LeaveSeconds = 0.6f;

    private static readonly AppState<PopupLibrary?> _instance = new(() => null);

    private readonly Image _background;
    private Tween _backgroundFadeTween;
    private bool _isBackgroundActive;
    private bool _isBackgroundLeaving;

    /// <summary>The image fills the screen behind the popups.</summary>
    public PopupLibrary(Image popupBackground)
    {
        _background = popupBackground;
        _background.Tint = Theme.Veil.Fade(0);
        _background.Enabled = false;
    }

    /// <summary>The library of the current scene.</summary>
    public static PopupLibrary? Instance => _instance.Value;

    public void ShowPopupBackground(bool isLighter = false)
    {
        if (_isBackgroundActive && !_isBackgroundLeaving)
            return;

        _isBackgroundActive = true;
        _isBackgroundLeaving = false;
        _background.Enabled = true;
        _background.TakesPointer = true;
        FadeBackground(isLighter ? LighterAlpha : ShownAlpha, ShowSeconds);
    }

    /// <summary>Fades out the background with the last popup. Until it is hidden, it blocks the pointer.</summary>
    public void LeavePopupBackground()
    {
        if (!_isBackgroundActive || _isBackgroundLeaving)
            return;

        _isBackgroundLeaving = true;
        FadeBackground(0, LeaveSeconds).Ease(Ease.InQuart);
    }

    public void HidePopupBackground()
    {
        if (!_isBackgroundActive)
            return;

        _isBackgroundActive = false;
        _isBackgroundLeaving = false;
        _background.TakesPointer = false;
        FadeBackground(0, HideSeconds).OnEnd(() => _background.Enabled = false);
    }

    protected override void OnCreated() => _instance.Value = this;

    protected override void OnDestroyed()
    {
        if (_instance.Value == this)
            _instance.Value = null;
    }

    private Tween FadeBackground(float alpha, float seconds)
    {
        _backgroundFadeTween.Stop();
        return _backgroundFadeTween = _background.TweenAlpha(alpha, seconds);
    }
}
