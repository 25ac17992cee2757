using Gildbrook.Content;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;

namespace Gildbrook.Server.Tests;

public sealed class PeriodEventTests : ServerTest
{
    private static readonly GameContent _content = GameContent.Open(ContentFolder.Path);

    protected override GameContent Content => _content;

    [Fact]
    public void Tickets_come_once_a_day_and_with_wins_and_each_box_opens_once()
    {
        Clock.Now = new DateTimeOffset(2026, 12, 28, 9, 0, 0, TimeSpan.Zero);
        Assert.Equal(0, LogIn().periodEpisodeInfo.currency);
        for (int gid = 1; gid < 20; gid++)
            Send(new Net_LevelEnd { gid = gid, game_result = true, earnPeriodCurrency = 50 });

        Assert.Equal(19 + 8, LogIn().periodEpisodeInfo.currency);
        Assert.Equal(19 + 8, LogIn().periodEpisodeInfo.currency);
        Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(19 + 16, LogIn().periodEpisodeInfo.currency);

        Assert.False(Send(new Net_PeriodReward()).result);
        foreach (int item in (int[])[20011011, 20011021, 20011031])
            Assert.True(Send(new Net_SelectEpisodeSlot { uri = "/episode_period/save", itemID = item, isPurchase = true }).result);
        Assert.True(Send(new Net_PeriodReward()).result);
        Assert.False(Send(new Net_PeriodReward()).result);
        Assert.Equal((0, 1), (LogIn().periodEpisodeInfo.currency, LogIn().periodEpisodeInfo.rewardStep));

        Clock.Now = new DateTimeOffset(2027, 1, 11, 0, 0, 0, TimeSpan.Zero);
        Assert.Equal((0, 0), (LogIn().periodEpisodeInfo.remainEnd, LogIn().periodEpisodeInfo.currency));
    }
}
