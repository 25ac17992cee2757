namespace Gildbrook.Contract.Classic.Checks;

/// <summary>A parsed level with the queries that the rules need.</summary>
internal sealed class ClassicView(LevelData record)
{
    private readonly LevelLayout _layout = new(record);

    public LevelData Record { get; } = record;

    public LevelTables Tables { get; } = LevelDataParser.Parse(record);

    public IReadOnlyList<SlotPlace> Spawners => _layout.Spawners;

    /// <summary>The cells of the board with the codes of their blocks. The code is empty for a cell without a block.</summary>
    public Dictionary<SlotPlace, string> Blocks { get; } = [];

    public Dictionary<SlotPlace, string> Covers { get; } = [];

    public Dictionary<SlotPlace, string> Tiles { get; } = [];

    public Dictionary<SlotPlace, string> TileCovers { get; } = [];

    /// <summary>
    /// Fills the dictionaries of this class. Returns a problem for each entry with an unknown code or a wrong place.
    /// </summary>
    public IEnumerable<string> Read()
    {
        for (int i = 0; i < _layout.Blocks.Count; i++)
        {
            string code = _layout.Blocks[i];
            if (!PieceCodes.IsBlock(code))
                yield return Say(SlotPlace.At(i), $"unknown block \"{code}\"");
            else if (code != GameDefine.BLOCK_NONE)
                Blocks[SlotPlace.At(i)] = code;
        }

        foreach (string problem in Lay(_layout.BlockCovers, Covers, PieceCodes.IsCover, "cover")
            .Concat(Lay(_layout.Tiles, Tiles, PieceCodes.IsTile, "tile"))
            .Concat(Lay(_layout.TileCovers, TileCovers, PieceCodes.IsTileCover, "tile cover")))
        {
            yield return problem;
        }
    }

    /// <summary>Formats a problem. Column and row are numbered as in the level record.</summary>
    public static string Say(SlotPlace place, string text) => $"column {place.Column}, row {place.Row}: {text}";

    public bool IsPipe(SlotPlace place) => Tiles.GetValueOrDefault(place) == GameDefine.TILE_PIPE;

    /// <summary>Whether a block can be swapped and matched under its cover.</summary>
    public bool IsLoose(SlotPlace place) => !Covers.TryGetValue(place, out string? cover) || cover == GameDefine.BLOCK_BUBBLE;

    /// <summary>
    /// Returns all cells that can be reached from the given ones, including these. Breakable pieces don't block the
    /// way, toasters do.
    /// </summary>
    public HashSet<SlotPlace> Spread(IEnumerable<SlotPlace> from, Func<SlotPlace, IEnumerable<SlotPlace>> findSteps)
    {
        var reached = new HashSet<SlotPlace>();
        var ways = new Stack<SlotPlace>(from);
        while (ways.TryPop(out SlotPlace place))
        {
            if (!Blocks.TryGetValue(place, out string? block) || block == GameDefine.BLOCK_TOASTER_DEFAULT_CODE || !reached.Add(place))
                continue;

            foreach (SlotPlace next in findSteps(place))
                ways.Push(next);
        }

        return reached;
    }

    /// <summary>Returns the cells that new blocks can reach: straight down, and past fixed pieces on either side.</summary>
    public HashSet<SlotPlace> FindFed() => Spread(Spawners, place => IsPipe(place)
        ? [place.Step(0, -1)]
        : [place.Step(0, -1), place.Step(-1, -1), place.Step(1, -1)]);

    private IEnumerable<string> Lay(
        IReadOnlyList<PlacedPiece> pieces,
        Dictionary<SlotPlace, string> map,
        Func<string, bool> isKnown,
        string kind)
    {
        foreach ((SlotPlace place, string code) in pieces)
        {
            if (!isKnown(code))
                yield return Say(place, $"unknown {kind} \"{code}\"");
            else if (!Blocks.ContainsKey(place))
                yield return Say(place, $"a {kind} lies off the board");
            else if (!map.TryAdd(place, code))
                yield return Say(place, $"a second {kind}");
        }
    }
}
