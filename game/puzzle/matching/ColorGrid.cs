namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>
/// A copy of the colours of all matchable blocks. Searches that try every swap read this small grid instead of the
/// blocks.
/// </summary>
internal sealed class ColorGrid
{
    /// <summary>
    /// Number of empty columns and rows around the board, so that searches two cells ahead stay inside. Consecutive
    /// rows share their margin.
    /// </summary>
    private const int Margin = 2;
    private const int Width = GameEngineConfig.MAX_BOARD_COLUMN + Margin;
    private const int Height = GameEngineConfig.MAX_BOARD_ROW + (2 * Margin);

    /// <summary>The block's colour plus 1, or 0 where nothing can match.</summary>
    private readonly byte[] _colors = new byte[(Width * Height) + Margin];

    public ColorGrid(Board board)
    {
        foreach (BoardCell cell in board.Cells)
        {
            if (cell.block is { IsMatchableState: true } block)
                _colors[PlaceOf(cell)] = (byte)(block.color + 1);
        }
    }

    /// <summary>Whether exchanging the blocks of two cells makes a match.</summary>
    public bool MakesMatch(BoardCell first, BoardCell second)
    {
        (int a, int b) = (PlaceOf(first), PlaceOf(second));
        (_colors[a], _colors[b]) = (_colors[b], _colors[a]);
        bool hasMatch = HasMatch(a) || HasMatch(b);
        (_colors[a], _colors[b]) = (_colors[b], _colors[a]);
        return hasMatch;
    }

    private static int PlaceOf(BoardCell cell) => Margin + cell.Col + (Width * (Margin + cell.Row));

    private bool HasMatch(int place)
    {
        int color = _colors[place];
        return color != 0 && (HasLine(place, 1, color) || HasLine(place, Width, color)
            || HasSquare(place, -1, color) || HasSquare(place, 1, color));
    }

    private bool HasLine(int place, int step, int color)
    {
        bool isBefore = _colors[place - step] == color;
        bool isAfter = _colors[place + step] == color;
        return (isBefore && (isAfter || _colors[place - (2 * step)] == color)) || (isAfter && _colors[place + (2 * step)] == color);
    }

    private bool HasSquare(int place, int side, int color) => _colors[place + side] == color
        && ((_colors[place - Width] == color && _colors[place - Width + side] == color)
            || (_colors[place + Width] == color && _colors[place + Width + side] == color));
}
