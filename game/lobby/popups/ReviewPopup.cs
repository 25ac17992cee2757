using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Popups;

/// <summary>Asks for a review on the store page.</summary>
public sealed class ReviewPopup : DefaultPopup
{
    public static SceneObject Build()
    {
        var popup = new ReviewPopup();
        return new MessageWindow(
            "ReviewPopup",
            "Review_Title",
            "Review_Text",
            new WindowStage("window_review"),
            popup.Close,
            new PlateButton("Later", Plate.Secondary, LocalizationText.Show("Common_Button_Later"), popup.Close),
            new PlateButton("Rate", Plate.Primary, LocalizationText.Show("Review_Button_Rate"), popup.OnRateButton)) { popup };
    }

    private void OnRateButton()
    {
        DataManager.StatisticInfo.clickedReviewButton = true;
        Close();
        Links.Open(DefineValues.StorePage);
    }
}
