using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Ads;
using Gildbrook.Game.Tests.Data.Network;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Unused;

public sealed class PopUpIngameItemRewardADTests
{
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_watched_ad_brings_its_tool_unless_the_server_refuses(bool isRefused, int expected)
    {
        using var game = new ServedGame();
        game.LogIn();
        game.App.Scenes.Add(PopupCanvas.Make());
        GoogleMobileAdsManager.Instance.InitAD();
        if (isRefused)
            game.AlterAnswer = static (call, answer) => call == "get_reward" ? """{"result":false,"error":1}"""u8.ToArray() : answer;
        int before = DataManager.MyInfo.CountItem((int)Enum_ItemIID.Bomb);
        PopupManager.Instance
            .ShowPopup<PopUpIngameItemRewardAD>(PopUpIngameItemRewardAD.Build)
            .SetData((int)Enum_ItemIID.Bomb);
        game.Run(1);
        game.App.Click("WatchAd", seconds: 6);
        game.App.Click("Close", seconds: 2);
        Assert.Equal(before + expected, DataManager.MyInfo.CountItem((int)Enum_ItemIID.Bomb));
    }
}
