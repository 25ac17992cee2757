using Gildbrook.Contract.Levels;

namespace Gildbrook.Game.Tests.Puzzle.Objects;

/// <summary>
/// Special blocks are activated among obstacles and covers. Everything removed must count once, and the board must come to
/// rest.
/// </summary>
public sealed class ObstacleCountTests
{
    private const int Wanted = 99;

    private static readonly (int Column, int Row)[] _places = [(4, 5), (6, 4), (3, 3), (5, 6), (2, 4), (7, 5), (4, 2)];

    private static readonly E_Blocktype[] _specials =
        [E_Blocktype.VERTICAL, E_Blocktype.HORIZONTAL, E_Blocktype.BOMB, E_Blocktype.BOOMERANG, E_Blocktype.RAINBOW];

    private static readonly E_BlockLayeredType[] _covers =
        [E_BlockLayeredType.NONE, E_BlockLayeredType.ICE, E_BlockLayeredType.SPRINGJAIL, E_BlockLayeredType.SLIME];

    [Theory]
    [InlineData(E_Blocktype.WOODBLOCK, "wood")]
    [InlineData(E_Blocktype.BOX, "jelly")]
    [InlineData(E_Blocktype.SHIELD, "cushions")]
    [InlineData(E_Blocktype.JACKINTHEBOX, "trucks")]
    public void Obstacles_that_went_have_been_counted_once(E_Blocktype kind, string goal) =>
        ForEachBlast(goal, (board, cover, index) =>
        {
            (int column, int row) = _places[index];
            board.Put(column, row, kind, health: 1 + (index % 2), heading: index % 4);
            Cover(board, index, cover);
        }, board => _places.Length - board.Play.Board.GetBlocksByType(kind).Count);

    [Theory]
    [InlineData(E_BlockLayeredType.ICE, "ice")]
    [InlineData(E_BlockLayeredType.SPRINGJAIL, "ropes")]
    [InlineData(E_BlockLayeredType.SLIME, "slime")]
    public void Covers_that_went_have_been_counted_once(E_BlockLayeredType kind, string goal)
    {
        E_Blocktype[] under =
        [
            E_Blocktype.NORMAL, E_Blocktype.WOODBLOCK, E_Blocktype.SHIELD, E_Blocktype.GAMCHO,
            E_Blocktype.JACKINTHEBOX, E_Blocktype.BOMB, E_Blocktype.BRINGDOWN,
        ];
        ForEachBlast(goal, (board, _, index) =>
        {
            (int column, int row) = _places[index];
            board.Put(column, row, under[index], heading: 1);
            Cover(board, index, kind);
        }, board => _places.Length - board.Play.Board.GetBlocks(block => block.layered?.type == kind).Count);
    }

    private static void Cover(PreparedBoard board, int index, E_BlockLayeredType kind)
    {
        (int column, int row) = _places[index];
        if (kind != E_BlockLayeredType.NONE)
            board.Cover(column, row, kind, health: 1 + (index % 3));
    }

    /// <summary>
    /// Combines each special block with an ordinary block and with each other special, in both orders, among pieces
    /// under every cover.
    /// </summary>
    private static void ForEachBlast(string goal, Action<PreparedBoard, E_BlockLayeredType, int> put, Func<PreparedBoard, int> countGone)
    {
        foreach (E_BlockLayeredType cover in _covers)
        {
            foreach (E_Blocktype first in _specials)
            {
                foreach (E_Blocktype second in (E_Blocktype[])[E_Blocktype.NORMAL, .. _specials])
                {
                    using var board = new PreparedBoard(TestLevels.Calm(9, 9, $"{Wanted} {goal}"), seed: (ulong)((int)cover + 1));
                    for (int i = 0; i < _places.Length; i++)
                        put(board, cover, i);
                    board.Put(4, 4, first);
                    board.Put(5, 4, second);

                    board.Play.Engine.Swap(board[4, 4], board[5, 4]);
                    board.AssertSound();

                    int counted = Wanted - board.State.collectTargets[0].currentRealCount;
                    Assert.True(
                        countGone(board) == counted, $"{first} with {second}, cover {cover}: {countGone(board)} gone, {counted} counted");
                }
            }
        }
    }
}
