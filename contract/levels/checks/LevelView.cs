namespace Gildbrook.Contract.Levels.Checks;

/// <summary>A parsed level with the queries that the rules need.</summary>
internal sealed class LevelView
{
    private readonly HashSet<BoardPlace> _underPlates;

    public LevelView(LevelDataByFNW record)
    {
        Data.ParseTempData(record);
        BoardCellData[] cells = Data.ParseCells();
        for (int i = 0; i < cells.Length; i++)
        {
            if (!cells[i].isNotUsing)
                Cells[new BoardPlace(i / BoardPlace.Rows, i % BoardPlace.Rows)] = cells[i];
        }

        _underPlates = [.. Cells.Where(static cell => cell.Value is { tiletype: E_Tiletype.NORMAL, blocktype: E_Blocktype.BIGPLATE })
            .SelectMany(static cell => CellsBeside(cell.Key))];
        Presets = Data.ParsePresets();
        Goals = Data.ParseGoals();
        Belts = Data.ParseBelts();
        Generators = Data.ParseGenerators();
        Spouts = [.. Generators.Select(static spout => spout.Place)];
        Bars = [.. Data.ParseBars().SelectMany(static group => group.Pivots.Select(pivot => MakeBar(pivot, group)))];
    }

    public GameLevelData Data { get; } = new();

    public Dictionary<BoardPlace, BoardCellData> Cells { get; } = [];

    public List<LevelPreset> Presets { get; }

    public List<LevelGoal> Goals { get; }

    public List<LevelBelt> Belts { get; }

    public List<LevelGenerator> Generators { get; }

    public HashSet<BoardPlace> Spouts { get; }

    /// <summary>The cells of each gold bar.</summary>
    public List<BoardPlace[]> Bars { get; }

    public E_Tiletype TileAt(BoardPlace place) => Cells.TryGetValue(place, out BoardCellData? cell) ? cell.tiletype : E_Tiletype.NONE;

    /// <summary>
    /// Returns the block in a cell at the start of the level. Pipes hold no blocks, and a plate replaces the blocks
    /// below it.
    /// </summary>
    public E_Blocktype BlockAt(BoardPlace place) =>
        TileAt(place) == E_Tiletype.NORMAL && !_underPlates.Contains(place) ? Cells[place].blocktype : E_Blocktype.NONE;

    public E_BlockLayeredType CoverAt(BoardPlace place) =>
        BlockAt(place) == E_Blocktype.NONE ? E_BlockLayeredType.NONE : Cells[place].blocklayeredtype;

    public E_TileLayeredType FloorAt(BoardPlace place) =>
        TileAt(place) == E_Tiletype.NORMAL ? Cells[place].tilelayeredtype : E_TileLayeredType.NONE;

    /// <summary>Returns the other three cells of a plate, given its upper left one.</summary>
    public static BoardPlace[] CellsBeside(BoardPlace plate) => [plate.Step(1), plate.Step(0), plate.Step(1).Step(0)];

    /// <summary>Whether new blocks enter at a cell, because it is marked or has a spout.</summary>
    public bool IsSpawner(BoardPlace place) => TileAt(place) == E_Tiletype.NORMAL && (IsMarkedSpawner(place) || Spouts.Contains(place));

    /// <summary>Whether a cell is marked as a spawner. Only marked ones send the preset first blocks.</summary>
    public bool IsMarkedSpawner(BoardPlace place) => Cells.TryGetValue(place, out BoardCellData? cell) && cell.tileparam?.S is 1 or 2;

    /// <summary>Whether the column of preset first blocks has a spawner that sends them.</summary>
    public bool IsSent(LevelPreset preset) => Cells.Keys.Any(place => place.Column == preset.Column && IsMarkedSpawner(place));

    public int WayOf(BoardPlace place) => Cells[place].tileparam?.D is int way and >= 0 and <= 3 ? way : 0;

    /// <summary>
    /// Returns the next normal cell in the direction of falling, behind any pipes. Only for boards without a circular
    /// flow.
    /// </summary>
    public BoardPlace? Ahead(BoardPlace place)
    {
        BoardPlace next = place.Step(WayOf(place));
        while (TileAt(next) == E_Tiletype.PIPE)
            next = next.Step(WayOf(next));
        return TileAt(next) == E_Tiletype.NORMAL ? next : null;
    }

    /// <summary>
    /// Whether grass or a truck hides a bar, so that it is collected when the last of its cells is uncovered. Carpet
    /// hides nothing.
    /// </summary>
    public bool IsHidden(BoardPlace[] bar) =>
        bar.Any(place => FloorAt(place) == E_TileLayeredType.GRASS || BlockAt(place) == E_Blocktype.JACKINTHEBOX);

    private static BoardPlace[] MakeBar(BoardPlace pivot, LevelBarGroup group)
    {
        if (group.Width is < 1 or > BoardPlace.Columns || group.Height is < 1 or > BoardPlace.Rows)
            throw new LevelFormatException($"a gold bar can't have {group.Width} x {group.Height} cells");

        return [.. Enumerable.Range(0, group.Width * group.Height)
            .Select(i => new BoardPlace(pivot.Column + (i % group.Width), pivot.Row + (i / group.Width)))];
    }
}
