using Gildbrook.Contract.Levels;
using Gildbrook.Game.Puzzle.Objects.Blocks;
using Gildbrook.Game.Puzzle.Objects.Covers;
using Gildbrook.Game.Puzzle.Skills;

namespace Gildbrook.Game.Tests.Puzzle.Objects;

/// <summary>
/// Tests each obstacle and cover against each kind of hit. The board is frozen, so that nothing falls and hits again.
/// </summary>
public sealed class ObstacleHitTests
{
    private const int Health = 3;

    /// <summary>
    /// The numbers are the damage by a line, a bomb, a boomerang, a colour beside it, a match beside it, and a hammer.
    /// </summary>
    [Theory]
    [InlineData(E_Blocktype.WOODBLOCK, 1, 1, 1, 1, 1, 1)]
    [InlineData(E_Blocktype.BOX, 1, 1, 1, 1, 1, 1)]
    [InlineData(E_Blocktype.SHIELD, 1, 1, 1, 1, 1, 1)]
    [InlineData(E_Blocktype.BUBBLE, 1, 1, 1, 1, 1, 1)]
    [InlineData(E_Blocktype.GAMCHO, 1, 1, 1, 1, 1, 1)]
    [InlineData(E_Blocktype.BRINGDOWN, 0, 0, 0, 0, 0, 0)]
    // Each of the plate's four cells can be hit separately.
    [InlineData(E_Blocktype.BIGPLATE, 2, 3, 1, 1, 2, 1)]
    public void An_obstacle_loses_what_each_strike_takes(E_Blocktype kind, int line, int bomb, int plane, int color, int match, int hammer)
    {
        int[] damage = [.. Strikes.All.Select(strike => Measure(strike, (board, column, row) =>
        {
            // A plate is positioned by its lower left cell.
            BlockBase piece = board.Put(
                column,
                kind == E_Blocktype.BIGPLATE ? row + 1 : row,
                kind,
                health: kind == E_Blocktype.BUBBLE ? 1 : Health);
            return () => piece.health;
        }))];

        Assert.Equal([line, bomb, plane, color, match, hammer], damage);
    }

    [Theory]
    [InlineData(E_BlockLayeredType.ICE, 1, 1, 1, 0, 0, 1)]
    [InlineData(E_BlockLayeredType.SPRINGJAIL, 1, 1, 1, 0, 0, 1)]
    [InlineData(E_BlockLayeredType.SLIME, 1, 1, 1, 1, 1, 1)]
    public void A_cover_takes_the_strike_for_whatever_it_lies_on(
        E_BlockLayeredType kind,
        int line,
        int bomb,
        int plane,
        int color,
        int match,
        int hammer)
    {
        foreach (E_Blocktype under in (E_Blocktype[])[E_Blocktype.NORMAL, E_Blocktype.BOMB, E_Blocktype.BRINGDOWN])
        {
            int[] damage = [.. Strikes.All.Select(strike => Measure(strike, (board, column, row) =>
            {
                BlockBase block = under == E_Blocktype.NORMAL ? board[column, row].block! : board.Put(column, row, under);
                BlockLayeredBase cover = board.Cover(column, row, kind, Health);
                return () =>
                {
                    Assert.Equal(1, block.health);
                    return cover.health;
                };
            }))];

            Assert.Equal([line, bomb, plane, color, match, hammer], damage);
        }
    }

    private static int Measure(Strike strike, Func<PreparedBoard, int, int, Func<int>> put)
    {
        using var board = new PreparedBoard(TestLevels.Calm(9, 9, goals: "999 jelly"));
        Func<int> health = put(board, strike.Column, strike.Row);
        int before = health();
        bool hasBegun = false;
        board.Play.Board.BlockPopped += _ => hasBegun = true;

        strike.Start(board);
        for (int rest = 0, tick = 0; rest < 30; tick++)
        {
            Assert.True(tick < 500, $"{strike.Name} never ends");
            board.Tick();
            // Before the first pop the board must not be frozen, because the blocks still have to swap.
            board.State.IsBoardFreeze = hasBegun || tick > 20;
            rest = GameSkillManager.Instance.IsStable ? rest + 1 : 0;
        }

        int damage = before - health();
        board.State.IsBoardFreeze = false;
        // The next turn has started although nothing could fall. Lets the blocks fall now.
        do
            board.Tick();
        while (!board.Play.Engine.IsBoardStable());
        board.AssertSound();
        return damage;
    }
}
