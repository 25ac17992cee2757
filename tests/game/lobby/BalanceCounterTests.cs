using Gildbrook.Engine.Interface;
using Gildbrook.Game.Lobby;

namespace Gildbrook.Game.Tests.Lobby;

public sealed class BalanceCounterTests
{
    [Fact]
    public void What_is_still_on_its_way_is_not_counted_yet_even_when_the_balance_is_told_again()
    {
        using var shipped = new ShippedApp();
        var counter = new BalanceCounter("Tickets", 0, "icon_ticket");
        shipped.App.Scenes.Add(new Canvas { counter });
        var shown = new List<string>();
        Note();
        counter.Show(4);
        counter.Expect(2);
        Note();
        counter.Show(4);
        Note();
        counter.TakeIn();
        Note();
        shipped.Run(1);
        Note();
        Assert.Equal(["", "2", "2", "2", "4"], shown);

        void Note() => shown.Add(((Box)counter.Find("Count")!).Get<Label>()!.Text);
    }
}
