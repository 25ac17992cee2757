using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Puzzle;

public sealed class SpecialPairTests
{
    private static readonly E_Blocktype[] _kinds =
    [
        E_Blocktype.VERTICAL,
        E_Blocktype.HORIZONTAL,
        E_Blocktype.BOMB,
        E_Blocktype.RAINBOW,
        E_Blocktype.BOOMERANG,
    ];

    /// <summary>The middle, each edge and each corner of a board of 7 by 7.</summary>
    private static readonly (int Column, int Row)[] _places = [(3, 3), (0, 3), (6, 3), (3, 0), (3, 6), (0, 0), (6, 0), (0, 6), (6, 6)];

    public static TheoryData<E_Blocktype, E_Blocktype> Pairs()
    {
        var pairs = new TheoryData<E_Blocktype, E_Blocktype>();
        foreach (E_Blocktype first in _kinds)
        {
            foreach (E_Blocktype second in _kinds)
                pairs.Add(first, second);
        }

        return pairs;
    }

    [Theory]
    [MemberData(nameof(Pairs))]
    public void Two_swapped_specials_use_one_move_and_leave_a_sound_board(E_Blocktype first, E_Blocktype second)
    {
        foreach ((int column, int row) in _places)
        {
            using var app = new App(new AppOptions { Seed = (ulong)((column * 7) + row) });
            var play = new LevelPlay(app, TestLevels.Open(7, 7, goals: "9000 blocks"));
            Assert.NotNull(play.Settle());
            int left = play.Board.Cells.First(static cell => cell.isUsing).Col;
            int bottom = play.Board.Cells.First(static cell => cell.isUsing).Row;
            BoardCell a = play.Board.getBoardCellByPos(left + column, bottom + row)!;
            BoardCell b = a.listNearBoardCell[0];
            Replace(a, first);
            Replace(b, second);
            int moves = GameState.Instance.CurrentMove;

            play.Engine.Swap(a, b);

            Assert.Equal(E_EngineState.COMBINE, play.Engine.State);
            Assert.True(play.Settle() is not null, $"never rests at {column}, {row}");
            Assert.Null(play.FindFault());
            Assert.Equal(moves - 1, GameState.Instance.CurrentMove);
            Assert.Equal(0, app.Log.ErrorCount);
        }
    }

    private static void Replace(BoardCell cell, E_Blocktype kind)
    {
        cell.block!.SetReadyToDispose();
        cell.block.DetachFromBoardCell();
        cell.DetachBlock();
        cell.Place(GameBoardManager.Instance.AllocBlock(kind, null)!);
    }
}
