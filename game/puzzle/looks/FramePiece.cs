namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>A piece of the wooden frame around the cells of a board.</summary>
/// <param name="Clip">Clip of the figure "OUTLINE".</param>
/// <param name="Place">Offset from the middle of the cell, in cells.</param>
public readonly record struct FramePiece(string Clip, Vector2 Place, float Turn)
{
    /// <summary>Distance from the middle of a cell to the middle of the frame outside of it.</summary>
    private const float Away = 0.62f;

    /// <summary>Distance from the middle of a cell to the middle of a frame that runs within the cell's width.</summary>
    private const float Within = 0.38f;

    private static readonly (int X, int Y, float Turn)[] _sides = [(-1, 0, 90), (1, 0, -90), (0, 1, 0), (0, -1, 180)];
    private static readonly (int X, int Y, float Turn)[] _corners = [(-1, 1, 0), (1, 1, -90), (-1, -1, 90), (1, -1, 180)];

    /// <summary>Inner corners of the frame: above or below a cell, on the side where the next row continues.</summary>
    private static readonly (int X, int Y, float Turn)[] _innerCorners = [(1, 1, 0), (-1, 1, -90), (-1, -1, 180), (1, -1, 90)];

    public string Picture => Clip switch
    {
        "SIDE" => "frame_edge",
        "OUTCORNER" => "frame_corner",
        _ => "frame_inner_corner",
    };

    /// <summary>Whether the piece joins two sides. It must be in front of them to hide their ends.</summary>
    public bool IsCorner => Clip != "SIDE";

    /// <param name="isOpen">
    /// Whether the board has no cell there. The arguments are columns to the right and rows up from the cell.
    /// </param>
    public static IEnumerable<FramePiece> Around(Func<int, int, bool> isOpen)
    {
        foreach ((int x, int y, float turn) in _sides)
        {
            if (isOpen(x, y))
                yield return new FramePiece("SIDE", new Vector2(Away * x, Away * y), turn);
        }

        foreach ((int x, int y, float turn) in _corners)
        {
            if (isOpen(x, 0) && isOpen(0, y) && isOpen(x, y))
                yield return new FramePiece("OUTCORNER", new Vector2(Away * x, Away * y), turn);
        }

        foreach ((int x, int y, float turn) in _innerCorners)
        {
            if (isOpen(0, y) && !isOpen(x, y))
                yield return new FramePiece("INCORNER", new Vector2(Within * x, Away * y), turn);
        }
    }
}
