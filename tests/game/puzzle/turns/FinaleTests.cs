using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Puzzle.Turns;

public sealed class FinaleTests
{
    /// <summary>A number of coins that can't be divided by the number of moves.</summary>
    private const int Coins = 37;

    [Fact]
    public void Every_move_left_becomes_a_special_and_brings_its_coins()
    {
        // Every tenth shipped level, and a board with fewer blocks than moves.
        IEnumerable<GameLevelData> shipped = TestLevels.Shipped.Where(static level => level.gid % 10 == 5).Select(GameLevelData.Read);
        foreach (GameLevelData level in shipped.Append(TestLevels.Calm(4, 4)))
        {
            using var app = new App(new AppOptions());
            var play = new LevelPlay(app, level, screens: new PayingScreens());
            play.Settle();
            int moves = play.MovesLeft;

            new BoardConsole(play.Engine).PlayFinale();

            Assert.NotNull(play.Settle(limit: 150));
            Assert.Null(play.FindFault());
            Assert.Equal(
                (level.gid, true, moves, 0, Coins),
                (level.gid, play.IsWon, GameState.Instance.RewardedMoveCnt, play.MovesLeft, GameState.Instance.CurrentRewardCoin));
        }
    }

    private sealed class PayingScreens : ILevelScreens
    {
        public int GetMoveCoins(int moves) => Coins;
    }
}
