namespace Gildbrook.Contract.Levels.Checks;

/// <summary>
/// Assigns random colours to the open cells of a board, as the game does, and finds matches. Cells are numbered column
/// by column. Colour 0 matches nothing.
/// </summary>
internal sealed class ColorDeal(int columns, int rows, IReadOnlyList<int> choices, int seed)
{
    private const int Tries = 200;

    private readonly int[] _fixed = new int[columns * rows];
    private readonly List<int> _open = [];
    private ulong _random = (ulong)seed + 1;

    public void Fix(int cell, int color) => _fixed[cell] = color;

    public void Open(int cell) => _open.Add(cell);

    /// <summary>Returns the next random board without a match, or null when the fixed colours allow none.</summary>
    public int[]? Next()
    {
        for (int i = 0; i < Tries; i++)
        {
            int[] colors = [.. _fixed];
            if (_open.TrueForAll(cell => Paint(colors, cell)))
                return Enumerable.Range(0, _fixed.Length).Any(cell => Matches(_fixed, cell)) ? null : colors;
        }

        return null;
    }

    /// <summary>Whether swapping two cells makes a match.</summary>
    public bool MakesMatch(int[] colors, int cell, int other)
    {
        (colors[cell], colors[other]) = (colors[other], colors[cell]);
        bool matches = Matches(colors, cell) || Matches(colors, other);
        (colors[cell], colors[other]) = (colors[other], colors[cell]);
        return matches;
    }

    /// <summary>Whether the cell is part of a line of three or a square of four.</summary>
    private bool Matches(int[] colors, int cell)
    {
        (int column, int row) = Math.DivRem(cell, rows);
        int color = colors[cell];
        if (color == 0)
            return false;

        bool IsSame(int x, int y) => column + x >= 0 && column + x < columns && row + y >= 0 && row + y < rows
            && colors[cell + (x * rows) + y] == color;
        foreach ((int a, int b) in (ReadOnlySpan<(int, int)>)[(-2, -1), (-1, 1), (1, 2)])
        {
            if ((IsSame(a, 0) && IsSame(b, 0)) || (IsSame(0, a) && IsSame(0, b)))
                return true;
        }

        foreach ((int x, int y) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, -1), (1, 1)])
        {
            if (IsSame(x, 0) && IsSame(0, y) && IsSame(x, y))
                return true;
        }

        return false;
    }

    private bool Paint(int[] colors, int cell)
    {
        int first = Draw(choices.Count);
        for (int i = 0; i < choices.Count; i++)
        {
            colors[cell] = choices[(first + i) % choices.Count];
            if (!Matches(colors, cell))
                return true;
        }

        return false;
    }

    private int Draw(int end)
    {
        _random = (_random * 6364136223846793005) + 1442695040888963407;
        return (int)((_random >> 33) % (ulong)end);
    }
}
