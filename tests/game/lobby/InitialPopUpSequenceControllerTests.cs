using Gildbrook.Contract.Events;
using Gildbrook.Contract.Rules;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Shop;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Lobby;

public sealed class InitialPopUpSequenceControllerTests : IDisposable
{
    private readonly ServedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_popup_that_could_not_be_shown_offline_keeps_its_chance()
    {
        _game.LogIn();
        _game.App.Scenes.Add(PopupCanvas.Make());
        DataManager.MyInfo.current_game_level = 30;
        DataManager.UserInfo.ev_saleInfo = new SaleSpec();
        (DataManager.StatisticInfo.didOpenStarterPackPopup, DataManager.StatisticInfo.forceOpenStarterPackPopup) = (true, true);
        bool isOver = false;
        _game.Switches.IsOffline = true;
        NetworkMessageFunctions.Net_CheckVersion(null);
        _game.Run(0.1);
        new InitialPopUpSequenceController().CheckStart(() => isOver = true);
        Assert.Equal((true, false), (isOver, PopupManager.Instance.AreThereActivePopups));

        _game.Switches.IsOffline = false;
        _game.Run(6);
        new InitialPopUpSequenceController().CheckStart(static () => { });
        Assert.IsType<OfferPopup>(PopupManager.Instance.GetActivePopup());
    }

    [Theory]
    [InlineData(true, "LOGIN")]
    [InlineData(false, "AFTER_LEVEL")]
    public void A_purchase_in_a_popup_that_opened_by_itself_tells_when_that_was(bool isFirstLobby, string access)
    {
        _game.LogIn();
        _game.App.Scenes.Add(PopupCanvas.Make());
        DataManager.UserInfo.ev_saleInfo = new SaleSpec();
        DataManager.StatisticInfo.didOpenStarterPackPopup = true;
        DataManager.IsFirstLobbyOnThisSession = isFirstLobby;
        GameOptionInfo.InitGameOption(
            [new()
            {
                oid = OptionNumber.HasSeasonPack,
                option_value = "1",
            }, new() { oid = OptionNumber.SeasonPackLevel, option_value = "1" }]);
        new InitialPopUpSequenceController().CheckStart(static () => { });
        _game.Run(1);
        Assert.False(Offers.IsSeasonPackDue());
        _game.App.Click("BuyOffer");
        _game.App.Click("Pay");
        _game.Run(1);

        Assert.Contains($"\"ACCESS_FROM\":\"{access}\"", _game.Files.ReadText("events.jsonl")!, StringComparison.Ordinal);
    }
}
