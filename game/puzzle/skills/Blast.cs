namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>The cells that an explosion holds until it is over, so that nothing falls into it.</summary>
public sealed class Blast(Board board, BoardCell origin)
{
    private const float Power = 800;

    private readonly List<BoardCell> _held = [];

    /// <summary>The ways to the cells so far away, a square of them, column by column.</summary>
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

    /// <summary>Null outside the grid.</summary>
    public BoardCell? At((int Column, int Row) way) => board.getBoardCellByPos(origin.Col + way.Column, origin.Row + way.Row);

    public void Hold(BoardCell cell)
    {
        cell.SetOwned();
        _held.Add(cell);
    }

    public void Hit(BoardCell cell, Action<BlockBase> pop, bool iscarpet)
    {
        Hold(cell);
        cell.tile?.PlayGlow();
        if (cell.block is null)
            cell.tile?.SetPop();
        if (cell.IsPoppable)
            pop(cell.block!);
        if (iscarpet)
            cell.LayCarpet();
    }

    /// <summary>Pushes the 16 blocks behind the nearest cells away.</summary>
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
