namespace Gildbrook.Classic.Tests.State;

public sealed class FinaleCoinDBTests
{
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 30)]
    [InlineData(10, 189)]
    [InlineData(20, 280)]
    public void Each_of_many_moves_brings_less(int moves, float coins) => Assert.Equal(coins, FinaleCoinDB.GetCoin(moves), 0.01f);
}
