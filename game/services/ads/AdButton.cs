namespace Gildbrook.Game.Services.Ads;

/// <summary>Offers an ad for a reward, and is grey for as long as there is none to be had.</summary>
public static class AdButton
{
    /// <param name="onResult">Hears whether the reward was earned. Whoever won't wait for the ad is back at the button, as if nothing had been.</param>
    /// <param name="mayShow">Asked with each click.</param>
    public static PlateButton Make(
        string name, RewardAd ad, string text, Action<bool> onResult, float width, (float X, float Y) at = default, Anchor? anchor = null, Func<bool>? mayShow = null)
    {
        var button = new PlateButton(name, Plate.Secondary, text, Click, at, width, anchor) { Sign = "icon_ad" };
        button.Add(new Watcher(button.Button, ad));
        return button;

        void Click()
        {
            if (mayShow?.Invoke() != false)
                ad.Show(onResult, onNone: static () => { });
        }
    }

    private sealed class Watcher(Button button, RewardAd ad) : Component, IFrameStep
    {
        protected override void OnCreated() => GoogleMobileAdsManager.Instance.InitAD();

        public void FrameStep(float seconds) => button.IsInteractable = ad.IsOffered;
    }
}
