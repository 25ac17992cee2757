namespace Gildbrook.Game.Services.Ads;

/// <summary>Creates a button that offers an ad for a reward. It is disabled while no ad is available.</summary>
public static class AdButton
{
    /// <param name="onResult">
    /// Called with whether the reward was earned. Not called when the player doesn't wait for the ad.
    /// </param>
    /// <param name="mayShow">Checked on each click.</param>
    public static PlateButton Make(
        string name,
        RewardAd ad,
        string text,
        Action<bool> onResult,
        float width,
        (float X, float Y) at = default,
        Anchor? anchor = null,
        Func<bool>? mayShow = null)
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
