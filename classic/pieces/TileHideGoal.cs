namespace Gildbrook.Classic.Pieces;

/// <summary>
/// Something hidden under the ice of several cells. It is collected when the ice over all of them is gone. Its own slot
/// is the upper left one.
/// </summary>
public abstract class TileHideGoal : Tile
{
    private readonly List<TileSlot> _connectedAllSlots = [];

    protected IReadOnlyList<TileSlot> ConnectedAllSlots => _connectedAllSlots;

    protected int ColRange { get; set; } = 1;

    protected int RowRange { get; set; } = 1;

    public override void OnAttchedTile(TileSlot slot)
    {
        _connectedAllSlots.Clear();
        for (int column = slot.col; column < slot.col + ColRange; column++)
        {
            for (int row = slot.row; row > slot.row - RowRange; row--)
            {
                if (MapDataManager.Instance.getTileSlot(column, row) is not { } covered)
                    continue;

                _connectedAllSlots.Add(covered);
                covered.TileModeGoalTile = this;
            }
        }
    }

    public void CheckAllCoverBroken()
    {
        if (_connectedAllSlots.Count == 0 || _connectedAllSlots.Exists(static slot => slot.ConnectedTileCover is not null))
            return;

        Collecting();
        _connectedAllSlots.Clear();
    }

    protected abstract void Collecting();
}
