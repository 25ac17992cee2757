namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>The cells that an explosion holds until it is over, so that nothing falls into it.</summary>
public sealed class Blast(Board board, BoardCell origin)
{
    private readonly List<BoardCell> _held = [];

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
