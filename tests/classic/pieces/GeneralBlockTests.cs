using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;
using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Classic.Tests.Pieces;

public sealed class GeneralBlockTests
{
    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void The_events_colour_counts_as_tickets_while_it_runs(bool isRunning, int tickets)
    {
        using App app = SmallLevel.MakeApp();
        DataManager.SpecialEpisodeProgress.episodeProgressInfo.Add(new EpisodeProgressInfo
        {
            episodeCode = DataManager.SpecialEpisodeProgress.currentEpisodeCode,
        });
        PeriodEpisodeSystem.InitPeriodeEpisodeSystem(isRunning ? 1000 : 0);
        var play = new BoardPlay(app, SmallLevel.Draw("""
            5 5 1 5
            2 3 4 2
            """, goals: "b1_99"));
        Assert.NotNull(play.Settle());
        Assert.Equal(isRunning ? "Valentain_b" : "b5", play.SlotAt(0, 1).getBlock()!.Icon.PictureName);

        Assert.True(play.Swap(play.SlotAt(3, 1), play.SlotAt(2, 1)));
        play.Run(0.3);

        Assert.Equal(tickets, play.Store.ticketCount.Value);
        Assert.Equal(0, app.Log.ErrorCount);
    }

    [Fact]
    public void A_removed_block_takes_its_ticket_along()
    {
        using App app = SmallLevel.MakeApp();
        var play = new BoardPlay(app, SmallLevel.Draw("1"), new SilentScreens());
        int[] before = Journal.Draw(app);
        ((GeneralBlock)play.SlotAt(0, 0).getBlock()!).AddTicket();
        Assert.NotEqual(before, Journal.Draw(app));

        play.SlotAt(0, 0).DestroyBlock();
        play.SlotAt(0, 0).AddBlock(BlockFactory.Instance.GetBlock("b1"));

        Assert.Equal(before, Journal.Draw(app));
    }
}
