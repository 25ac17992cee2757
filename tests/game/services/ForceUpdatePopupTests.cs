using Gildbrook.Engine.Input;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services;

namespace Gildbrook.Game.Tests.Services;

public sealed class ForceUpdatePopupTests
{
    [Fact]
    public void A_forced_update_offers_nothing_but_the_store()
    {
        using var shipped = new ShippedApp();
        shipped.App.Scenes.Add(PopupCanvas.Make());
        BackButtonHandler.Instance.StartBackButtonEvent(static () => { });
        var popup = PopupManager.Instance.ShowPopup<ForceUpdatePopup>(ForceUpdatePopup.Build);
        popup.Init(isForcePopup: true, "Update_Title", "Update_Message", "https://store.example/gildbrook");
        for (int i = 0; i < 10; i++)
        {
            shipped.App.Keys.Add(KeyCommand.Back);
            shipped.Run(0.2);
        }

        Button[] buttons = [.. popup.Object.GetAll<Button>().Where(static button => button.IsRunning)];
        Assert.Single(buttons).Click();

        Assert.Same(popup, PopupManager.Instance.GetActivePopup());
        Assert.Equal("https://store.example/gildbrook", Assert.Single(shipped.OpenedLinks).AbsoluteUri);
        popup.Init(isForcePopup: true, "Update_Title", "Update_Message", "file:///bin/sh");
        buttons[0].Click();
        Assert.Single(shipped.OpenedLinks);
    }
}
