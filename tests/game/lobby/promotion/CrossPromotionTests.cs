using Gildbrook.Content;
using Gildbrook.Contract.Support;
using Gildbrook.Game.Data;
using Gildbrook.Game.Lobby.Promotion;
using Gildbrook.Game.Tests.Data.Network;
using Gildbrook.Server.Content;

namespace Gildbrook.Game.Tests.Lobby.Promotion;

public sealed class CrossPromotionTests
{
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0, 1, 0)]
    [InlineData(0, 0, 1)]
    [InlineData(0, 0, 0)]
    public void Another_game_is_shown_where_its_switches_are_on_and_nowhere_else(int icon, int noLives, int lostLevel)
    {
        var served = new ServedFolder(ContentFolder.ServedPath, static _ => { });
        CrosspromotionData switches = served.Content.Tables.commonService.promotion.data;
        (switches.show_lobby_icon_on, switches.show_life_zero_on, switches.show_fail_lobby_on) = (icon, noLives, lostLevel);
        using var game = new ServedGame(served);
        game.LogIn();
        OM_CrossPromotionBase promotion = OM_CrossPromotionBase.Instance;
        promotion.RequestCrossPromotionInfo();
        game.Run(1);

        Assert.False(promotion.IsReady(CrossPromotionType.LobbyIcon));
        DataManager.IsFirstLobbyOnThisSession = false;
        Assert.Equal(icon == 1, promotion.IsReady(CrossPromotionType.LobbyIcon));

        Assert.False(promotion.IsReady(CrossPromotionType.LifeZero));
        DataManager.LifeData.life_count = 0;
        Assert.Equal(noLives == 1, promotion.IsReady(CrossPromotionType.LifeZero));

        for (int lost = 0; lost < 2; lost++)
        {
            promotion.RecordLevel(isLost: true);
            Assert.Equal(lostLevel == 1, promotion.IsReady(CrossPromotionType.FailLobby));
            Assert.False(promotion.IsReady(CrossPromotionType.FailLobby));
        }

        promotion.RecordLevel(isLost: true);
        promotion.RecordLevel(isLost: false);
        Assert.False(promotion.IsReady(CrossPromotionType.FailLobby));
        Assert.Equal(
            icon + noLives + lostLevel > 0, game.Downloads.List("").Any(static file => file.Contains("promo_", StringComparison.Ordinal)));
    }
}
