using Gildbrook.Contract.Levels;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Puzzle.Objects;

/// <summary>A hit on one cell of a calm board of nine by nine.</summary>
internal sealed record Strike(string Name, int Column, int Row, Action<PreparedBoard> Start);

internal static class Strikes
{
    public static IReadOnlyList<Strike> All { get; } =
    [
        new("a line", 4, 6, static board => SetOff(board, E_Blocktype.VERTICAL)),
        new("a bomb", 5, 5, static board => SetOff(board, E_Blocktype.BOMB)),
        new("a boomerang", 4, 5, static board =>
        {
            // The plane flies to the jelly, which the goal wants.
            board.Put(8, 0, E_Blocktype.BOX);
            SetOff(board, E_Blocktype.BOOMERANG);
        }),
        new("a colour beside", 4, 5, static board =>
        {
            board.Put(4, 4, E_Blocktype.NORMAL, color: 6);
            board.Put(0, 0, E_Blocktype.RAINBOW);
            board.Put(1, 0, E_Blocktype.NORMAL, color: 6);
            board.Play.Engine.Swap(board[0, 0], board[1, 0]);
        }),
        new("a match beside", 4, 4, static board =>
        {
            foreach ((int column, int row) in ((int, int)[])[(3, 3), (4, 3), (5, 2)])
                board.Put(column, row, E_Blocktype.NORMAL, color: 1);
            board.Play.Engine.Swap(board[5, 2], board[5, 3]);
        }),
        new("the hammer", 4, 4, static board =>
        {
            board.Play.Engine.BeginMove(E_EngineState.POSTSWAP);
            board[4, 4].block!.SetPopByHammer();
        }),
    ];

    private static void SetOff(PreparedBoard board, E_Blocktype kind)
    {
        board.Put(4, 4, kind);
        board.Play.Engine.DoubleClick(board[4, 4]);
    }
}
