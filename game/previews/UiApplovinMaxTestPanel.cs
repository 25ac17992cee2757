using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Previews;

/// <summary>Buttons that show each kind of ad. Also shows whether the next ad is loaded.</summary>
internal sealed class UiApplovinMaxTestPanel : Component, IFrameStep
{
    private readonly Label _interstitial = new("", 40, outline: Theme.OnDark);
    private readonly Label _reward = new("", 40, outline: Theme.OnDark);
    private readonly Label _result = new("", 40, outline: Theme.OnDark);
    private bool _isDetailed;

    private UiApplovinMaxTestPanel()
    {
    }

    public static Box Build()
    {
        var panel = new UiApplovinMaxTestPanel();
        return new Box("AdTest", anchor: Anchor.Fill)
        {
            new PlateButton(
                "Interstitial", Plate.Primary, "Interstitial", static () =>
                    GoogleMobileAdsManager.Instance.ShowInterstitial(static _ => { }),
                at: (-400, 200), width: 460),
            new Box("InterstitialState", at: (300, 200), size: (860, 60)) { panel._interstitial },
            new PlateButton(
                "Reward",
                Plate.Primary,
                "Reward",
                () => GoogleMobileAdsManager.Instance.RewardADRequest(panel.ShowResult),
                at: (-400, 20),
                width: 460),
            new Box("RewardState", at: (300, 20), size: (860, 60)) { panel._reward },
            new PlateButton("Debugger", Plate.Teal, "Mediation debugger", panel.ToggleDetails, at: (-400, -160), width: 460),
            new Box("Result", at: (300, -160), size: (860, 60)) { panel._result },
            panel,
        };
    }

    public void FrameStep(float seconds)
    {
        _interstitial.Text = Describe(GoogleMobileAdsManager.Instance.Interstitial);
        _reward.Text = Describe(GoogleMobileAdsManager.Instance.Reward);
    }

    private string Describe(AdUnit unit)
    {
        string state = unit.IsReady ? "ready" : "loading";
        return _isDetailed ? $"{state}, {unit.Failures} failures in a row" : state;
    }

    private void ShowResult(bool isEarned)
    {
        _result.Text = isEarned ? "reward earned" : "no reward";
        App.Log.Info(_result.Text);
    }

    private void ToggleDetails() => _isDetailed = !_isDetailed;
}
