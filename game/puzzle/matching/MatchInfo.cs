namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>Value of a match as a hint, best first.</summary>
public enum E_MATCHTYPE
{
    COMBINATION_DOUBLEWILD = 0,
    COMBINATION_WILD_BOMB = 1,
    COMBINATION_DOUBLEBOMB = 2,
    COMBINATION_WILD_NORMAL = 3,
    NORMAL_WILD = 4,
    NORMAL_BOMB = 5,
    NORMAL_LINE = 6,
    NROMAL_PLANE = 7,
    NORMAL = 8,
}

/// <summary>The blocks of one colour that match around a cell. The lists don't include the cell itself.</summary>
public sealed class MatchInfo(BoardCell origin)
{
    private readonly List<BoardCell> _cells = [];

    /// <summary>The cell in which a special is created.</summary>
    public BoardCell matchOrigin { get; private set; } = origin;

    /// <summary>Length of the vertical line through the origin, or 1 when it is shorter than 3.</summary>
    public int colMatch => colBucket.Count >= 2 ? colBucket.Count + 1 : 1;

    public int rowMatch => rowBucket.Count >= 2 ? rowBucket.Count + 1 : 1;

    public List<BoardCell> colBucket { get; } = [];

    public List<BoardCell> rowBucket { get; } = [];

    /// <summary>For each square of four, its other three cells. A cell that belongs to two squares is included twice.</summary>
    public List<BoardCell> squareBucket { get; } = [];

    /// <summary>Whether the match spreads carpet.</summary>
    public bool IsCarpet { get; private set; }

    /// <summary>Clears the object for a match around another cell.</summary>
    internal void Begin(BoardCell origin)
    {
        matchOrigin = origin;
        colBucket.Clear();
        rowBucket.Clear();
        squareBucket.Clear();
        IsCarpet = false;
    }

    /// <summary>Returns the number of blocks in both lines, without squares.</summary>
    public int getMatchBlockCount() => colMatch + rowMatch - 1;

    /// <summary>
    /// Returns the cells of the vertical line, the horizontal line and the squares. The list is reused by the next
    /// call.
    /// </summary>
    public List<BoardCell> getMatchingBoardCells()
    {
        _cells.Clear();
        _cells.AddRange(colBucket);
        _cells.AddRange(rowBucket);
        _cells.AddRange(squareBucket);
        return _cells;
    }

    public List<BlockBase> getMatchingBlocks() =>
        [
            .. ((IEnumerable<BoardCell>)[.. colBucket, .. rowBucket, matchOrigin, .. squareBucket]).Select(static cell => cell.block)
                .OfType<BlockBase>(),
        ];

    public E_MATCHTYPE GetMatchResultType() => this switch
    {
        { rowMatch: >= 5 } or { colMatch: >= 5 } => E_MATCHTYPE.NORMAL_WILD,
        { rowMatch: >= 3, colMatch: >= 3 } => E_MATCHTYPE.NORMAL_BOMB,
        { rowMatch: >= 4 } or { colMatch: >= 4 } => E_MATCHTYPE.NORMAL_LINE,
        { squareBucket.Count: > 0 } => E_MATCHTYPE.NROMAL_PLANE,
        _ => E_MATCHTYPE.NORMAL,
    };

    public void PreCheckCarpet() =>
        IsCarpet = matchOrigin.IsCarpetSourceable || HasCarpet(colBucket) || HasCarpet(rowBucket) || HasCarpet(squareBucket);

    /// <summary>
    /// Moves the origin to the first cell without a cover, since a special can't be created under one. Returns false
    /// when there is none.
    /// </summary>
    public bool TrySwitchOrigin()
    {
        if (matchOrigin.block?.layered is null)
            return true;

        foreach (List<BoardCell> bucket in (ReadOnlySpan<List<BoardCell>>)[colBucket, rowBucket, squareBucket])
        {
            int index = bucket.FindIndex(static cell => cell.block is { layered: null });
            if (index < 0)
                continue;

            BoardCell chosen = bucket[index];
            bucket.RemoveAt(index);
            bucket.Add(matchOrigin);
            matchOrigin = chosen;
            return true;
        }

        return false;
    }

    private static bool HasCarpet(List<BoardCell> bucket) => bucket.Exists(static cell => cell.IsCarpetSourceable);
}
