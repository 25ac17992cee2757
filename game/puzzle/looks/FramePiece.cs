namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>One piece of the wooden frame around a board's cells.</summary>
/// <param name="Clip">Of the figure "OUTLINE".</param>
/// <param name="Place">From the cell's middle, in cells.</param>
public readonly record struct FramePiece(string Clip, Vector2 Place, float Turn)
{
    /// <summary>From a cell's middle to the middle of the frame, which lies outside the cells.</summary>
    private const float Away = 0.62f;

    /// <summary>The same where the frame runs inside the cell's width.</summary>
    private const float Within = 0.38f;

    private static readonly (int X, int Y, float Turn)[] _sides = [(-1, 0, 90), (1, 0, -90), (0, 1, 0), (0, -1, 180)];
    private static readonly (int X, int Y, float Turn)[] _corners = [(-1, 1, 0), (1, 1, -90), (-1, -1, 90), (1, -1, 180)];

    /// <summary>Where the frame turns inwards: above or below a cell, at the side where the next row goes on.</summary>
    private static readonly (int X, int Y, float Turn)[] _innerCorners = [(1, 1, 0), (-1, 1, -90), (-1, -1, 180), (1, -1, 90)];

    /// <param name="isOpen">Whether the board ends there: so many columns to the right of the cell, and rows above it.</param>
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
