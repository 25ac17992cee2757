using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>All lives at once, for nothing. Every player gets this a single time.</summary>
public sealed class BonusLifePopup : DefaultPopup
{
    public static SceneObject Build()
    {
        var popup = new BonusLifePopup();
        return new MessageWindow(
            "BonusLifePopup",
            "Bonus_Life_Title",
            "Bonus_Life_Text",
            "icon_heart",
            popup.Close,
            new PlateButton("Claim", Plate.Primary, LocalizationText.Show("Common_Button_Claim"), popup.OnClaimButton)) { popup };
    }

    private void OnClaimButton()
    {
        App.Preferences.SetInt(DefineValues.BonusLifeKey, 1);
        LifeSystem.Instance.AddLife(DefineValues.MAX_LIFE);
        Close();
    }
}
