namespace Gildbrook.Classic.Board;

/// <summary>Finds slots by their position, and neighbours. The returned lists are cached and must not be changed.</summary>
public sealed class MapDataManager : SingletonForSceneObject<MapDataManager>, IFrameStep
{
    private static readonly (int Column, int Row)[] _straight = [(-1, 0), (0, -1), (0, 1), (1, 0)];
    private static readonly (int Column, int Row)[] _clockwise = [(-1, 1), (0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0)];

    /// <summary>Neighbours of a cell in an even column. In odd columns, those at the sides are one row lower.</summary>
    private static readonly (int Column, int Row)[] _six = [(-1, 0), (-1, 1), (0, -1), (0, 1), (1, 0), (1, 1)];

    private readonly List<TileSlot> _slots = new(SlotPlace.Count);
    private readonly List<TileSlot> _lockedSlots = [];
    private readonly TileSlot[]?[] _besides = new TileSlot[]?[SlotPlace.Count];
    private readonly TileSlot[]?[] _arounds = new TileSlot[]?[SlotPlace.Count];

    /// <summary>Returns all slots column by column, each from its lowest cell.</summary>
    public IReadOnlyList<TileSlot> GetAllSlots() => _slots;

    public TileSlot? getTileSlot(int col, int row) =>
        new SlotPlace(col, row) is { IsInBoard: true } place && place.Index < _slots.Count ? _slots[place.Index] : null;

    /// <summary>Returns the slots to the left, below, above and to the right.</summary>
    public TileSlot[] getTileSlot4Dir(TileSlot slot) => Find(_besides, _straight, slot);

    /// <summary>Returns the surrounding slots clockwise from the upper left.</summary>
    public TileSlot[] getAround8TileSlot(TileSlot slot) => Find(_arounds, _clockwise, slot);

    /// <summary>Returns the neighbours of a slot on a board of hexagonal cells.</summary>
    public IEnumerable<TileSlot> GetAroundSixSlots(int col, int row) => _six
        .Select(step => getTileSlot(col + step.Column, row + step.Row - (step.Column != 0 ? col & 1 : 0)))
        .OfType<TileSlot>();

    /// <summary>Returns the slot and all connected ones that pass the test, on a board of hexagonal cells.</summary>
    public List<TileSlot> GetCluster(TileSlot slot, Func<TileSlot, bool> passes)
    {
        List<TileSlot> cluster = [slot];
        for (int i = 0; i < cluster.Count; i++)
            cluster.AddRange(GetAroundSixSlots(cluster[i].col, cluster[i].row).Where(other => passes(other) && !cluster.Contains(other)));
        return cluster;
    }

    /// <summary>Whether a slot is painted and has no obstacle. Only in levels about paint.</summary>
    public bool IsSplashTile(TileSlot slot) => IngameDataStorage.Instance.IsSpashMode
        && slot.ConnectedTile?.code == GameDefine.TILE_SPLASH_CODE && slot.getBlock() is not BlockObstacle;

    public IEnumerable<TileSlot> GetAllGeneralBlockTiles() => _slots.Where(static slot => !slot.IsSleep && slot.getBlock() is GeneralBlock);

    /// <summary>Returns all slots with ordinary blocks that have no cover.</summary>
    public IEnumerable<TileSlot> GetAllOnlyGeneralBlockTiles() =>
        GetAllGeneralBlockTiles().Where(static slot => slot.getBlock()!.BlockCover is null);

    public IEnumerable<TileSlot> GetAllSpecialBlockTiles() => _slots.Where(static slot => !slot.IsSleep && slot.getBlock() is SpecialBlock);

    /// <summary>Slots whose block is an obstacle or carries a cover.</summary>
    public IEnumerable<TileSlot> GetObstacleSlots() =>
        _slots.Where(static slot => slot.getBlock() is BlockObstacle or { BlockCover: not null });

    public int GetHasBlockTileCount() => _slots.Count(static slot => slot.IsLive);

    /// <summary>Returns the number of hits needed to break all obstacles, for statistics. Cherries are not counted.</summary>
    public int GetAllObsCountForBigquery()
    {
        int count = 0;
        foreach (TileSlot slot in _slots)
        {
            if (slot.getBlock() is not { } block)
                continue;

            if (block is BlockObstacle && block.code != GameDefine.BLOCK_CHERRY)
                count += HitsOf(block);
            if (block.BlockCover is { } cover)
                count += HitsOf(cover);
        }

        return count;
    }

    void IFrameStep.FrameStep(float seconds)
    {
        for (int i = _lockedSlots.Count - 1; i >= 0; i--)
        {
            if (!_lockedSlots[i].AdvanceLock())
                _lockedSlots.RemoveAt(i);
        }
    }

    /// <summary>Adds a slot. They must be added in the order of <see cref="SlotPlace.Index"/>.</summary>
    internal void addTileSlot(TileSlot slot) => _slots.Add(slot);

    internal void WatchLock(TileSlot slot) => _lockedSlots.Add(slot);

    private static int HitsOf(Block piece) => piece is IHPBlock strong ? strong.GetHP() : 1;

    private TileSlot[] Find(TileSlot[]?[] known, (int Column, int Row)[] steps, TileSlot slot) =>
        known[new SlotPlace(slot.col, slot.row).Index] ??=
        [
            .. steps.Select(step => getTileSlot(slot.col + step.Column, slot.row + step.Row)).OfType<TileSlot>(),
        ];
}
