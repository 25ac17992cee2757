using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Ads;

/// <summary>Ads for the whole run. Each request answers once, when the ad has been closed.</summary>
public sealed class GoogleMobileAdsManager : Singleton<GoogleMobileAdsManager>
{
    private AdUnit _interstitial = null!;
    private AdUnit _reward = null!;

    /// <summary>Loads what is not there yet. Whoever will offer an ad calls it ahead.</summary>
    public void InitAD()
    {
        _interstitial.Load();
        _reward.Load();
    }

    /// <summary>When it answers false, a load has begun.</summary>
    public bool IsReadyRewardAD()
    {
        _reward.Load();
        return _reward.IsReady;
    }

    /// <param name="onResult">Hears true once the reward is earned, false when there was no ad or it was closed early.</param>
    public void RewardADRequest(Action<bool> onResult)
    {
        if (IsReadyRewardAD())
            _reward.Show(onResult);
        else
            onResult(false);
    }

    /// <param name="onComplete">Hears whether an ad was shown.</param>
    public void ShowInterstitial(Action<bool> onComplete)
    {
        if (_interstitial.IsReady)
            _interstitial.Show(_ => onComplete(true));
        else
            onComplete(false);
    }

    protected override void OnCreated()
    {
        _interstitial = new AdUnit(Object, IsOnline);
        _reward = new AdUnit(Object, IsOnline);
        InitAD();
    }

    private static bool IsOnline() => !GlobalFunctions.IsOffline;
}
