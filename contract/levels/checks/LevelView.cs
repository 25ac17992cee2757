namespace Gildbrook.Contract.Levels.Checks;

/// <summary>A level read once, with the questions that its rules ask.</summary>
internal sealed class LevelView
{
    public LevelView(LevelDataByFNW record)
    {
        Data.ParseTempData(record);
        BoardCellData[] cells = Data.ParseCells();
        for (int i = 0; i < cells.Length; i++)
        {
            if (!cells[i].isNotUsing)
                Cells[new BoardPlace(i / BoardPlace.Rows, i % BoardPlace.Rows)] = cells[i];
        }

        Presets = Data.ParsePresets();
        Goals = Data.ParseGoals();
        Belts = Data.ParseBelts();
        Generators = Data.ParseGenerators();
        Bars = [.. Data.ParseBars().SelectMany(static group => group.Pivots.Select(pivot => MakeBar(pivot, group)))];
    }

    public GameLevelData Data { get; } = new();

    public Dictionary<BoardPlace, BoardCellData> Cells { get; } = [];

    public List<LevelPreset> Presets { get; }

    public List<LevelGoal> Goals { get; }

    public List<LevelBelt> Belts { get; }

    public List<LevelGenerator> Generators { get; }

    /// <summary>The cells of each gold bar.</summary>
    public List<BoardPlace[]> Bars { get; }

    public E_Tiletype TileAt(BoardPlace place) => Cells.TryGetValue(place, out BoardCellData? cell) ? cell.tiletype : E_Tiletype.NONE;

    public E_Blocktype BlockAt(BoardPlace place) => Cells.TryGetValue(place, out BoardCellData? cell) ? cell.blocktype : E_Blocktype.NONE;

    public bool IsSpawner(BoardPlace place) => Cells.TryGetValue(place, out BoardCellData? cell) && cell.tileparam?.S is 1 or 2;

    public int WayOf(BoardPlace place) => Cells[place].tileparam?.D is int way and >= 0 and <= 3 ? way : 0;

    /// <summary>The normal cell straight ahead, through any pipes. Only for boards whose flow runs in no circle.</summary>
    public BoardPlace? Ahead(BoardPlace place)
    {
        BoardPlace next = place.Step(WayOf(place));
        while (TileAt(next) == E_Tiletype.PIPE)
            next = next.Step(WayOf(next));
        return TileAt(next) == E_Tiletype.NORMAL ? next : null;
    }

    private static BoardPlace[] MakeBar(BoardPlace pivot, LevelBarGroup group)
    {
        if (group.Width is < 1 or > BoardPlace.Columns || group.Height is < 1 or > BoardPlace.Rows)
            throw new LevelFormatException($"a gold bar can't have {group.Width} x {group.Height} cells");

        return [.. Enumerable.Range(0, group.Width * group.Height)
            .Select(i => new BoardPlace(pivot.Column + (i % group.Width), pivot.Row + (i / group.Width)))];
    }
}
