namespace Gildbrook.Classic.Tests.Drops;

public sealed class BlockSpawnerTests
{
    [Theory]
    [InlineData("ot1")]
    [InlineData("xyz")]
    public void A_level_whose_blocks_cannot_fall_lets_the_player_leave(string drop)
    {
        using App app = SmallLevel.MakeApp();
        var screens = new SilentScreens { StartsLevels = true };
        var play = new BoardPlay(app, SmallLevel.Draw("_ _ 1 UFO", drops: $"{drop}_10"), screens);

        play.Run(3);

        Assert.Equal(1, screens.BrokenLevels);
    }
}
