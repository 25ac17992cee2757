using Gildbrook.Contract.Calls;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Lobby.Payment;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Lobby.Payment;

public sealed class PaymentManagerTests : IDisposable
{
    private const int Price = 90;

    private readonly ServedGame _game = new();
    private int _paid;
    private int _notPaid;

    public PaymentManagerTests()
    {
        _game.LogIn();
        _game.App.Scenes.Add(ScenePopups.Make());
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_same_jewels_buy_nothing_twice()
    {
        for (int i = 0; i < 6; i++)
            Pay();
        _game.Run(1);

        Assert.Equal((5, 1), (_paid, _notPaid));
        Assert.Equal((50, _game.Balance), (DataManager.MyInfo.GetCash(), ServedGame.Describe(DataManager.UserInfo)));
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void What_the_server_refuses_costs_nothing_and_keeps_nothing_back()
    {
        for (int i = 0; i < 5; i++)
            Pay();
        _game.Run(1);
        DataManager.MyInfo.EarnCash(200);
        Pay();
        _game.Run(1);

        Assert.Equal((5, 1), (_paid, _notPaid));
        Assert.Equal(250, DataManager.MyInfo.GetCash());
        Assert.True(PaymentManager.CheckJewel(250));
    }

    [Fact]
    public void Too_few_jewels_show_the_starter_pack_and_then_the_shop()
    {
        DataManager.MyInfo.current_game_level = DataManager.StarterPackLevel;
        Assert.False(PaymentManager.CheckJewel(10_000));
        _game.Run(1);
        Assert.NotNull(_game.App.FindButton("BuyOffer"));
        Assert.Null(_game.App.FindButton("Buy10"));

        _game.App.Click("Close");
        _game.Run(1);
        Assert.Null(_game.App.FindButton("BuyOffer"));
        Assert.NotNull(_game.App.FindButton("Buy10"));
    }

    [Fact]
    public void A_server_that_takes_its_time_is_waited_for_in_sight()
    {
        using var web = new SilentServer();
        using var shipped = new ShippedApp(new MemoryFiles(), web);
        DataManager.MyInfo.cash = Price;
        Pay();
        Assert.False(IsWaitShown());
        shipped.Run(1);
        Assert.True(IsWaitShown());
        shipped.Run(5);
        Assert.Equal((false, 1, 0), (IsWaitShown(), _paid, DataManager.MyInfo.GetCash()));

        static bool IsWaitShown() => UILoadingBlocker.Instance.Object.Find("Loading text")!.IsActive;
    }

    private void Pay() => PaymentManager.Pay(Enum_JewelUseType.Move5, Price, () => _paid++, () => _notPaid++);

    private sealed class SilentServer : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            await Task.Delay(Timeout.Infinite, cancellation);
            throw new InvalidOperationException();
        }
    }
}
