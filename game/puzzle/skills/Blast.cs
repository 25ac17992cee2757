namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>The cells that an explosion holds until it has ended, so that no block falls into them.</summary>
public sealed class Blast(Board board, BoardCell origin)
{
    private const float Power = 800;

    private readonly List<BoardCell> _held = [];

    /// <summary>Returns the offsets of the cells at a distance, which form a square, column by column.</summary>
    public static IEnumerable<(int Column, int Row)> Ring(int distance)
    {
        for (int column = -distance; column <= distance; column++)
        {
            for (int row = distance; row >= -distance; row--)
            {
                if (Math.Max(Math.Abs(column), Math.Abs(row)) == distance)
                    yield return (column, row);
            }
        }
    }

    /// <summary>Returns null outside the grid.</summary>
    public BoardCell? At((int Column, int Row) way) => board.getBoardCellByPos(origin.Col + way.Column, origin.Row + way.Row);

    public void Hold(BoardCell cell)
    {
        cell.SetOwned();
        _held.Add(cell);
    }

    public void Hit(BoardCell cell, Action<BlockBase> pop, bool iscarpet)
    {
        Hold(cell);
        cell.Reach();
        if (cell.IsPoppable)
            pop(cell.block!);
        if (iscarpet)
            cell.LayCarpet();
    }

    /// <summary>Pushes the 16 blocks behind the nearest cells outwards.</summary>
    public void KnockBack()
    {
        foreach ((int Column, int Row) way in Ring(2))
            At(way)?.block?.SetKnockBack(new Vector2(way.Column, way.Row), Power);
    }

    public void Release()
    {
        foreach (BoardCell cell in _held)
        {
            cell.SetDeOwned();
            if (!cell.isTemporaryOwned)
                board.onEmpty(cell);
        }

        _held.Clear();
    }
}
