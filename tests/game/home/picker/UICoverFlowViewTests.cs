using Gildbrook.Engine;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Home.Picker;

namespace Gildbrook.Game.Tests.Home.Picker;

public sealed class UICoverFlowViewTests
{
    [Theory]
    [InlineData(20, 0, false, 0, 16)]
    [InlineData(20, 10, false, 2, 18)]
    [InlineData(20, 19, false, 3, 19)]
    [InlineData(5, 0, false, 0, 4)]
    [InlineData(5, 4, false, 0, 4)]
    [InlineData(40, 1, true, -7, 9)]
    public void Only_cards_near_the_middle_exist(int count, int centre, bool wraps, int first, int last) =>
        Assert.Equal((first, last), UICoverFlowView.FindWindow(count, centre, wraps));

    [Fact]
    public void In_a_ring_the_first_card_follows_the_last()
    {
        using var app = new App();
        int focused = -1;
        var view = new UICoverFlowView(index => focused = index) { Wraps = true };
        app.Scenes.Add(new Canvas { new Box("Cards") { view } });
        view.SetCells(40, static index => new Box($"{index}"), centre: 39);
        view.StepRight();
        app.Run(3);
        Assert.Equal((0, 17, true), (focused, view.Cells.Count, view.IsAtRest));
        Assert.Equal((0, -view.Cells[1].At.X), (view.Cells[0].At.X, view.Cells[39].At.X));

        view.StepLeft();
        view.StepLeft();
        Assert.Equal(38, focused);
    }

    [Fact]
    public void A_row_that_ends_stops_there()
    {
        using var app = new App();
        var view = new UICoverFlowView(static _ => { });
        app.Scenes.Add(new Canvas { new Box("Cards") { view } });
        view.SetCells(3, static index => new Box($"{index}"), centre: 2);
        view.StepRight();
        Assert.Equal(2, view.CurrentIndex);
    }
}
