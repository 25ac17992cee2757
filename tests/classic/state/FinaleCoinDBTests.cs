namespace Gildbrook.Classic.Tests.State;

public sealed class FinaleCoinDBTests
{
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 30)]
    [InlineData(10, 189)]
    [InlineData(20, 280)]
    public void The_more_moves_are_left_the_fewer_coins_each_pays(int moves, float coins) =>
        Assert.Equal(coins, FinaleCoinDB.GetCoin(moves), 0.01f);
}
