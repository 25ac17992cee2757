using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Services.Ads;

/// <summary>The ad is still loading. It begins as soon as it is there, unless the player has had enough of waiting.</summary>
public sealed class PopupRewardADWait : DefaultPopup
{
    private const float LookSeconds = 0.3f;

    private bool _isReady;
    private Action<bool>? _onResult;

    public static SceneObject Build()
    {
        var popup = new PopupRewardADWait();
        return new MessageWindow(
            "PopupRewardADWait",
            "Ad_Wait_Title",
            "Ad_Wait_Text",
            "icon_ad",
            popup.Close,
            new PlateButton("Cancel", Plate.Secondary, LocalizationText.Show("Common_Button_Cancel"), popup.Close)) { popup };
    }

    /// <summary>Shows an ad for a reward, now or when it has loaded. Offline there is none.</summary>
    /// <param name="onResult">Hears once whether the reward was earned.</param>
    public static void ShowAd(Action<bool> onResult)
    {
        if (GlobalFunctions.IsOffline)
        {
            NoticePopup.ShowConnectionLost();
            onResult(false);
        }
        else if (GoogleMobileAdsManager.Instance.IsReadyRewardAD())
        {
            GoogleMobileAdsManager.Instance.RewardADRequest(onResult);
        }
        else
        {
            PopupManager.Instance.ShowPopup<PopupRewardADWait>(PopupLibrary.Instance!.PopupRewardADWait!)._onResult = onResult;
        }
    }

    public override void OnPopupClosed()
    {
        base.OnPopupClosed();
        if (_isReady)
            GoogleMobileAdsManager.Instance.RewardADRequest(_onResult!);
        else
            _onResult?.Invoke(false);
    }

    protected override void PlayedIn() => StartRoutine(WaitForAd());

    private IEnumerator<Wait> WaitForAd()
    {
        while (!GoogleMobileAdsManager.Instance.IsReadyRewardAD())
            yield return Wait.Seconds(LookSeconds);
        _isReady = true;
        Close();
    }
}
