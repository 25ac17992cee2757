namespace Gildbrook.Classic.Tests.Turns;

public sealed class ShuffleCheckerTests
{
    [Fact]
    public void A_board_without_a_possible_move_is_shuffled()
    {
        using App app = SmallLevel.MakeApp();
        var play = new BoardPlay(app, SmallLevel.Draw("""
            1 1 2 3
            4 5 6 7
            2 7 1 1
            """));

        Assert.NotNull(play.Settle());

        Assert.True(play.IsPlayersTurn);
        Assert.True(new MoveFinder().HasAny());
        Assert.Null(play.FindFault());
    }

    [Theory]
    [InlineData("b1_9", false)]
    [InlineData("b1_0", true)]
    public void A_board_that_no_shuffle_can_solve_ends_the_level(string goals, bool isWon)
    {
        using App app = SmallLevel.MakeApp();
        var play = new BoardPlay(app, SmallLevel.Draw("""
            1 2 3
            4 5 6
            7 1 2
            """, goals));

        Assert.NotNull(play.Settle());

        Assert.True(play.HasEnded);
        Assert.Equal(isWon, play.IsWon);
        Assert.Equal(0, app.Log.ErrorCount);
    }
}
