using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Objects.Blocks;
using Gildbrook.Game.Puzzle.Play;

namespace Gildbrook.Game.Tests.Puzzle.Skills;

public sealed class ToyBallTests
{
    [Fact]
    public void A_ball_pops_its_way_to_the_edge_pushes_the_first_other_one_and_turns_back()
    {
        Assert.Equal(Row(4, 8), Roll((4, 4), (5, 4)));
        Assert.Equal([(4, 4), (5, 5), (6, 6), (7, 7), (8, 8)], Roll((4, 4), (5, 5)));
        Assert.Equal(Row(0, 8), Roll((2, 4), (3, 4), otherBall: 5));
    }

    [Fact]
    public void A_line_sends_a_ball_along_and_a_bomb_leaves_it()
    {
        using var board = new PreparedBoard(TestLevels.Calm(9, 9));
        BlockBase ball = board.Put(3, 4, E_Blocktype.TOYBALL);
        board.Put(2, 4, E_Blocktype.BOMB);
        board.Play.Engine.DoubleClick(board[2, 4]);
        board.AssertSound();
        Assert.Contains(ball, GameBoardManager.Instance.Blocks);

        (int column, int row) = board.PlaceOf(ball.boardcell!);
        board.Put(column, 0, E_Blocktype.VERTICAL);
        HashSet<(int, int)> popped = board.CollectPops(() => board.Play.Engine.DoubleClick(board[column, 0]));

        Assert.Contains((column, row), popped);
        Assert.All(popped, place => Assert.Equal(column, place.Item1));
        board.AssertSound();
    }

    [Fact]
    public void No_piece_is_lost_on_any_board()
    {
        foreach (GameLevelData level in TestLevels.Shipped.Where(static level => level.gid % 10 == 7).Select(GameLevelData.Read))
        {
            using var app = new App(new AppOptions());
            var play = new LevelPlay(app, level, isCounted: true);
            play.Settle();
            for (int i = 0; i < 5 && !play.HasEnded; i++)
            {
                List<BlockBase> plain = play.Board.GetNormalBlocksWithNoObstacle();
                BoardCell cell = plain[app.RulesRandom.Next(plain.Count)].boardcell!;
                cell.Replace(GameBoardManager.Instance.AllocBlock(E_Blocktype.TOYBALL, null)!);
                play.Engine.Swap(cell, cell.listNearBoardCell[^1]);

                Assert.NotNull(play.Settle());
                Assert.Null(play.FindFault());
                Assert.Empty(play.Board.GetBlocksByType(E_Blocktype.TOYBALL));
            }
        }
    }

    private static IEnumerable<(int Column, int Row)> Row(int first, int last) =>
        Enumerable.Range(first, last - first + 1).Select(static column => (column, 4));

    /// <summary>Returns the places where blocks popped, from left to right.</summary>
    private static IEnumerable<(int Column, int Row)> Roll((int Column, int Row) from, (int Column, int Row) towards, int? otherBall = null)
    {
        using var board = new PreparedBoard(TestLevels.Calm(9, 9));
        board.Put(from.Column, from.Row, E_Blocktype.TOYBALL);
        if (otherBall is { } column)
            board.Put(column, from.Row, E_Blocktype.TOYBALL);
        HashSet<(int, int)> popped = board.CollectPops(
            () => board.Play.Engine.Swap(board[from.Column, from.Row], board[towards.Column, towards.Row]));
        board.AssertSound();
        return popped.Order();
    }
}
