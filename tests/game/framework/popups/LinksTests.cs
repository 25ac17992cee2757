using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.Popups;

namespace Gildbrook.Game.Tests.Framework.Popups;

public sealed class LinksTests
{
    [Fact]
    public void Without_a_browser_the_notice_takes_the_place_of_the_popup_that_had_the_link()
    {
        using var shipped = new ShippedApp { HasBrowser = false };
        shipped.App.Scenes.Add(PopupCanvas.Make());
        PopupBase review = PopupManager.Instance.ShowPopup(ReviewPopup.Build);
        shipped.Run(1);

        review.Object.Find("Rate")!.Get<Button>()!.Click();
        shipped.Run(2);

        Assert.True(review.IsMissing());
        Assert.Equal("LinkCopied", PopupManager.Instance.GetActivePopup()?.Object.Name);
        Assert.True(DataManager.StatisticInfo.clickedReviewButton, "The player would be asked again.");
        Assert.Empty(shipped.Errors);
    }
}
