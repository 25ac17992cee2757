using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Ads;

/// <summary>Ads for the whole run. Each request answers once, when the ad has been closed.</summary>
public sealed class GoogleMobileAdsManager : Singleton<GoogleMobileAdsManager>
{
    internal AdUnit Interstitial { get; private set; } = null!;

    internal AdUnit Reward { get; private set; } = null!;

    /// <summary>Loads what is not there yet. Whoever will offer an ad calls it ahead.</summary>
    public void InitAD()
    {
        Interstitial.Load();
        Reward.Load();
    }

    /// <summary>When it answers false, a load has begun.</summary>
    public bool IsReadyRewardAD()
    {
        Reward.Load();
        return Reward.IsReady;
    }

    /// <param name="onResult">Hears true once the reward is earned, false when there was no ad or it was closed early.</param>
    public void RewardADRequest(Action<bool> onResult)
    {
        if (IsReadyRewardAD())
            Reward.Show(onResult);
        else
            onResult(false);
    }

    /// <param name="onComplete">Hears whether an ad was shown.</param>
    public void ShowInterstitial(Action<bool> onComplete)
    {
        if (Interstitial.IsReady)
            Interstitial.Show(_ => onComplete(true));
        else
            onComplete(false);
    }

    protected override void OnCreated()
    {
        Interstitial = new AdUnit(Object, IsOnline);
        Reward = new AdUnit(Object, IsOnline);
        InitAD();
    }

    private static bool IsOnline() => !GlobalFunctions.IsOffline;
}
