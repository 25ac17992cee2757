using Gildbrook.Contract.Levels;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Objects.Blocks;
using Gildbrook.Game.Puzzle.Skills;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Puzzle.Skills;

public sealed class CombinationTests
{
    [Theory]
    [InlineData(4, 4, 8)]
    [InlineData(0, 4, 5)]
    [InlineData(0, 0, 3)]
    public void Two_bombs_blow_eight_times_fewer_at_the_edge_and_leave_a_bonus_bomb(int column, int row, int blasts)
    {
        using var board = Swap(column, row, E_Blocktype.BOMB, E_Blocktype.BOMB);
        var seen = new HashSet<GameSkillBase>();
        while (!GameSkillManager.Instance.IsStable)
        {
            seen.UnionWith(GameSkillManager.Instance.Skills.OfType<SkillBomb>());
            board.Tick();
            Assert.DoesNotContain(GameBoardManager.Instance.Blocks, block => block.MovingState == E_BlockMovingState.BOUNCING
                && board.Play.Board.getBoardCellByPixel(block.x, block.y) is not { isUsing: true });
        }

        Assert.Equal(blasts, seen.Count);
        Assert.Equal(E_Blocktype.BONUSBOMB, Assert.Single(GameBoardManager.Instance.Blocks.OfType<BonusBombBlock>()).type);
        board.AssertSound();
        Assert.Empty(GameBoardManager.Instance.Blocks.OfType<BonusBombBlock>());
    }

    [Fact]
    public void Two_bombs_of_developers_leave_a_big_bonus_bomb_that_the_engine_sets_off()
    {
        using var board = new PreparedBoard(TestLevels.Calm(12, 9));
        new BoardConsole(board.Play.Engine).CombineBombs(board[5, 4], board[4, 4]);
        board.RunSkills();
        Assert.Equal(E_Blocktype.BIGBONUSBOMB, Assert.Single(GameBoardManager.Instance.Blocks.OfType<BonusBombBlock>()).type);

        int blasts = 0;
        board.Play.Board.SpecialPopped += _ => blasts++;
        board.AssertSound();
        Assert.Equal(1, blasts);
    }

    [Fact]
    public void Two_boomerangs_send_three_planes_to_three_cells_and_nothing_falls_for_a_second()
    {
        using var board = Swap(4, 4, E_Blocktype.BOOMERANG, E_Blocktype.BOOMERANG);
        int takeOff = 0;
        while (board.Play.Board.Cells.Count(static cell => cell.isTargetingByHomming) == 0)
        {
            board.Tick();
            Assert.InRange(takeOff++, 0, 40);
        }

        Assert.Equal(3, board.Play.Board.Cells.Count(static cell => cell.isTargetingByHomming));
        for (int i = 0; i < 49; i++)
        {
            Assert.DoesNotContain(GameBoardManager.Instance.Blocks, static block => block.MovingState != E_BlockMovingState.IDLE);
            Assert.Null(board[4, 4].block);
            board.Tick();
        }

        board.Tick(5);
        Assert.Contains(GameBoardManager.Instance.Blocks, static block => block.MovingState == E_BlockMovingState.DROPPING);
        board.AssertSound();
    }

    /// <summary>The other special block is activated where the boomerang lands, and a second boomerang flies on from there.</summary>
    [Fact]
    public void A_boomerang_carries_the_other_special_to_what_the_goal_wants()
    {
        using var board = Swap(1, 7, E_Blocktype.BOOMERANG, E_Blocktype.HORIZONTAL, "5 blue");
        board.Put(7, 1, E_Blocktype.NORMAL, color: 6);

        HashSet<(int, int)> popped = board.CollectPops(static () => { });

        Assert.All(Enumerable.Range(0, 12), column => Assert.Contains((column, 1), popped));
        Assert.Equal(4, board.State.collectTargets[0].currentRealCount);
        board.AssertSound();
    }

    [Fact]
    public void A_rainbow_turns_the_commonest_colour_into_lines_and_sets_them_off_one_by_one()
    {
        using var board = Swap(4, 4, E_Blocktype.RAINBOW, E_Blocktype.VERTICAL);
        List<BlockBase> commonest = board.Play.Board.GetNumerousColoredNormalBlocks();
        int max = 0;
        int seenPopping = 0;
        while (!GameSkillManager.Instance.IsStable)
        {
            board.Tick();
            List<BlockBase> lines = board.Play.Board.GetBlocks(static block => block is LineBlock);
            max = Math.Max(max, lines.Count(static block => block.GeneralState == E_BlockState.STABLE));
            seenPopping = Math.Max(seenPopping, lines.Count);
        }

        Assert.Equal(commonest.Count, max);
        Assert.DoesNotContain(commonest, block => GameBoardManager.Instance.Blocks.Contains(block));
        board.AssertSound();
    }

    [Fact]
    public void Two_rainbows_clear_the_whole_board_from_the_middle_outwards()
    {
        using var board = Swap(4, 4, E_Blocktype.RAINBOW, E_Blocktype.RAINBOW);
        BlockBase[] before = [.. GameBoardManager.Instance.Blocks];
        var distances = new List<int>();
        board.Play.Board.BlockPopped += block =>
        {
            if (block is NormalBlock && before.Contains(block))
                distances.Add(Math.Abs(board.PlaceOf(block.boardcell!).Row - 4));
        };

        board.AssertSound();

        Assert.DoesNotContain(before, static block => GameBoardManager.Instance.Blocks.Contains(block));
        Assert.InRange(distances.Take(10).Max(), 0, 2);
        Assert.Contains(4, distances.TakeLast(10));
    }

    private static PreparedBoard Swap(int column, int row, E_Blocktype first, E_Blocktype second, string goals = "999 blocks")
    {
        var board = new PreparedBoard(TestLevels.Calm(12, 9, goals));
        (int otherColumn, int otherRow) = column < 11 ? (column + 1, row) : (column - 1, row);
        board.Put(otherColumn, otherRow, first);
        board.Put(column, row, second);
        board.Play.Engine.Swap(board[otherColumn, otherRow], board[column, row]);
        return board;
    }
}
