using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Ads;

/// <summary>Offers an ad for a reward, and is grey for as long as there is none to be had.</summary>
public static class AdButton
{
    /// <param name="onResult">Hears whether the reward was earned.</param>
    public static PlateButton Make(
        string name, RewardAd ad, string text, Action<bool> onResult, float width, (float X, float Y) at = default, Anchor? anchor = null)
    {
        var button = new PlateButton(name, Plate.Secondary, text, () => ad.Show(onResult), at, width, anchor) { Sign = "icon_ad" };
        button.Add(new Watcher(button.Button, ad));
        return button;
    }

    private sealed class Watcher(Button button, RewardAd ad) : Component, IFrameStep
    {
        protected override void OnCreated() => GoogleMobileAdsManager.Instance.InitAD();

        public void FrameStep(float seconds) => button.IsInteractable = ad.IsOffered;
    }
}
