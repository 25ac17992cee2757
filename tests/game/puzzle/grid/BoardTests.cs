using Gildbrook.Contract.Levels;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects.Blocks;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Puzzle.Grid;

/// <summary>Checks that a board at rest has no leftovers. <see cref="PreparedBoard.AssertSound"/> finds them.</summary>
public sealed class BoardTests
{
    [Fact]
    public void A_match_beside_a_longer_one_pops_too()
    {
        using var board = new PreparedBoard(TestLevels.Calm(7, 7));
        foreach ((int column, int row) in (ReadOnlySpan<(int, int)>)[(1, 2), (2, 2), (2, 3), (4, 3), (5, 3), (3, 3), (3, 4)])
            board.Put(column, row, E_Blocktype.NORMAL, color: 1);

        // The last two blocks fall into their rows.
        board.Strike(3, 2);
    }

    [Fact]
    public void A_gap_whose_next_block_goes_as_well_is_filled_from_the_side()
    {
        using PreparedBoard board = MakeLid(7);

        board.Play.Engine.BeginMove(E_EngineState.POSTSWAP);
        board[3, 2].block!.SetPopByHammer();
        board.Tick(3);
        board[3, 3].block!.SetPopByHammer();
        board.AssertSound();
    }

    [Fact]
    public void A_block_on_a_box_that_is_hit_and_holds_slides_off_into_a_gap()
    {
        using PreparedBoard board = MakeLid(7);
        board.Put(2, 4, E_Blocktype.NORMAL, color: 1);
        board.Put(2, 3, E_Blocktype.WOODBLOCK, health: 3);

        board.Play.Engine.BeginMove(E_EngineState.POSTSWAP);
        board[3, 3].block!.SetPopByHammer();
        board.Tick(5);
        board[2, 3].block!.SetPopByHammer();
        board.AssertSound();
    }

    [Fact]
    public void A_block_whose_gap_was_taken_when_it_looked_falls_before_the_next_turn()
    {
        using PreparedBoard board = MakeLid(7);
        BlockBase hanging = board.Put(2, 4, E_Blocktype.NORMAL, color: 1);
        BoardCell gap = board[3, 3];

        board.Play.Engine.BeginMove(E_EngineState.POSTSWAP);
        gap.SetOwned();
        gap.block!.SetPopByHammer();
        while (gap.block is not null)
            board.Tick();
        board.Tick();
        gap.SetDeOwned();
        board.AssertSound();

        Assert.Same(hanging, gap.block);
    }

    /// <summary>Makes a board where wood in the fifth row blocks everything from above.</summary>
    private static PreparedBoard MakeLid(int columns)
    {
        var board = new PreparedBoard(TestLevels.Calm(columns, 7));
        for (int column = 0; column < columns; column++)
            board.Put(column, 4, E_Blocktype.WOODBLOCK, health: 3);
        return board;
    }
}
