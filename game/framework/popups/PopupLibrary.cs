namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// The popups of a scene: their templates, the parent of their copies and the dark background behind them. A scene
/// leaves the slots that it never shows empty.
/// </summary>
public sealed class PopupLibrary : Component
{
    private const float ShownAlpha = 0.6f;
    private const float ShowSeconds = 0.3f;
    private const float HideSeconds = 0.25f;

    /// <summary>Longer than the popup takes to leave, so that the screen does not flash before one that follows at once.</summary>
    private const float LeaveSeconds = 0.5f;

    private static readonly AppState<PopupLibrary?> _instance = new(() => null);

    private readonly Image _background;
    private Tween _backgroundFadeTween;
    private bool _isBackgroundActive;
    private bool _isBackgroundLeaving;

    /// <summary>The image fills the screen and lies behind the popups.</summary>
    public PopupLibrary(Image popupBackground)
    {
        _background = popupBackground;
        _background.Tint = Theme.Veil.Fade(0);
        _background.Enabled = false;
    }

    /// <summary>The library of the current scene.</summary>
    public static PopupLibrary? Instance => _instance.Value;

    public PopupTemplate? ExitPopup { get; init; }
    public PopupTemplate? ErrorPopup { get; init; }
    public PopupTemplate? EpisodeRewardPopup { get; init; }
    public PopupTemplate? LevelStartPopup { get; init; }
    public PopupTemplate? OptionPopup { get; init; }
    public PopupTemplate? BonusLifePopup { get; init; }
    public PopupTemplate? LevelStartSlidePopUp { get; init; }
    public PopupTemplate? IngameOptionPopUp { get; init; }
    public PopupTemplate? LevelFailSlidePopup { get; init; }
    public PopupTemplate? IngameQuitPopUp { get; init; }
    public PopupTemplate? PopUpJewelStore { get; init; }
    public PopupTemplate? PopUpItemStore { get; init; }
    public PopupTemplate? PopUpStaterPack { get; init; }
    public PopupTemplate? PopUpIngameItemRewardAD { get; init; }
    public PopupTemplate? PopUpIngameMoveRewardAD { get; init; }
    public PopupTemplate? PopUpConnectionLost { get; init; }
    public PopupTemplate? ReviewPopup { get; init; }
    public PopupTemplate? BuyLifePopup { get; init; }
    public PopupTemplate? PopUpLevelRestart { get; init; }
    public PopupTemplate? ForceUpdatePopup { get; init; }
    public PopupTemplate? PopUpBoosterShop { get; init; }
    public PopupTemplate? PopUpPiggyBank { get; init; }
    public PopupTemplate? PopUpRandomLevelStart { get; init; }
    public PopupTemplate? PopUpMaxLevelAlert { get; init; }
    public PopupTemplate? PopUpNewEpisodeAlert { get; init; }
    public PopupTemplate? PopUpBlackFriday { get; init; }
    public PopupTemplate? PopUpEpisodehare { get; init; }
    public PopupTemplate? CrossPromotionPopup { get; init; }
    public PopupTemplate? PopUpPartyTime { get; init; }
    public PopupTemplate? PopUpPartyTimeBuyMove { get; init; }
    public PopupTemplate? PopupRewardADWait { get; init; }
    public PopupTemplate? PopUpLevelStartHard { get; init; }
    public PopupTemplate? PopUpLevelRestartHard { get; init; }
    public PopupTemplate? LevelFailSlidePopupHard { get; init; }
    public PopupTemplate? PopUpPartyTimeBuyMoveHard { get; init; }
    public PopupTemplate? PopUpIngameMoveRewardADHard { get; init; }
    public PopupTemplate? LevelStartSlidePopUpHard { get; init; }
    public PopupTemplate? PopUpBoosterRecommend { get; init; }
    public PopupTemplate? PopUpLeagueInfo { get; init; }
    public PopupTemplate? PopUpLeagueRank { get; init; }
    public PopupTemplate? PopUpLeagueReward { get; init; }
    public PopupTemplate? PopUpLeagueTier { get; init; }
    public PopupTemplate? PopUpLeagueHelp { get; init; }
    public PopupTemplate? PopUpProfile { get; init; }
    public PopupTemplate? PopUpLeagueRewardFX { get; init; }
    public PopupTemplate? PopupSpecialOffer { get; init; }
    public PopupTemplate? PopupSale { get; init; }
    public PopupTemplate? SpecialEpisodeInfoPopup { get; init; }
    public PopupTemplate? PopupTutorial { get; init; }
    public PopupTemplate? PopupIngameOutOfMoves { get; init; }

    public void ShowPopupBackground()
    {
        if (_isBackgroundActive && !_isBackgroundLeaving)
            return;

        _isBackgroundActive = true;
        _isBackgroundLeaving = false;
        _background.Enabled = true;
        _background.TakesPointer = true;
        FadeBackground(ShownAlpha, ShowSeconds);
    }

    /// <summary>Fades while the last popup slides away, and takes the pointer until it is hidden.</summary>
    public void LeavePopupBackground()
    {
        if (!_isBackgroundActive || _isBackgroundLeaving)
            return;

        _isBackgroundLeaving = true;
        FadeBackground(0, LeaveSeconds).Ease(Ease.InQuad);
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
