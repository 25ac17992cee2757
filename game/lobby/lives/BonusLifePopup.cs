using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>All lives at once, for nothing. Every player can take this a single time.</summary>
public sealed class BonusLifePopup : DefaultPopup
{
    private const float ButtonWidth = 380;

    public static SceneObject Build()
    {
        var popup = new BonusLifePopup();
        return new MessageWindow(
            "BonusLifePopup",
            "Bonus_Life_Title",
            "Bonus_Life_Text",
            "icon_heart",
            popup.Close,
            AdButton.Make("WatchAd", RewardAd.BonusLives, LocalizationText.Show("Common_Button_Watch_Ad"), popup.RewardADResult, ButtonWidth),
            new PlateButton("Claim", Plate.Primary, LocalizationText.Show("Common_Button_Claim"), popup.OnClaimButton, width: ButtonWidth)) { popup };
    }

    private void OnClaimButton()
    {
        // Lives may have come back by themselves while the gift was on offer. Then it is kept.
        if (LifeSystem.Instance.AddLife(DefineValues.MAX_LIFE))
            App.Preferences.SetInt(DefineValues.BonusLifeKey, 1);
        Close();
    }

    /// <summary>Saves the gift for another time.</summary>
    private void RewardADResult(bool isEarned)
    {
        if (isEarned)
            LifeSystem.Instance.AddLife(DefineValues.MAX_LIFE);
        CloseIfOpen();
    }
}
