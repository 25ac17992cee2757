using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Ads;

/// <summary>Shows ads. Each request calls back once, when the ad has been closed.</summary>
public sealed class GoogleMobileAdsManager : Singleton<GoogleMobileAdsManager>
{
    internal AdUnit Interstitial { get; private set; } = null!;

    internal AdUnit Reward { get; private set; } = null!;

    /// <summary>Loads missing ads. Call it before an ad can be offered.</summary>
    public void InitAD()
    {
        Interstitial.Load();
        Reward.Load();
    }

    /// <summary>Returns whether an ad is available. If not, it starts loading one.</summary>
    public bool IsReadyRewardAD()
    {
        Reward.Load();
        return Reward.IsReady;
    }

    /// <param name="onResult">
    /// Called with true when the reward was earned, and false when there was no ad or it was closed early.
    /// </param>
    public void RewardADRequest(Action<bool> onResult)
    {
        if (IsReadyRewardAD())
            Reward.Show(onResult);
        else
            onResult(false);
    }

    /// <param name="onComplete">Called with whether an ad was shown.</param>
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
