namespace Gildbrook.Contract.Levels.Checks;

/// <summary>Deals the open colours a few times, as the board does, and looks for a first move. All of it is advice.</summary>
internal sealed class DealRules
{
    private const int Deals = 20;
    private const int MostStuckDeals = 2;
    private const int Tries = 200;

    private readonly LevelView _level;
    private readonly int[] _fixed = new int[BoardPlace.Columns * BoardPlace.Rows];
    private readonly List<BoardPlace> _open = [];
    private ulong _random;

    private DealRules(LevelView level)
    {
        _level = level;
        _random = (ulong)level.Data.gid + 1;
        foreach ((BoardPlace place, BoardCellData cell) in level.Cells)
        {
            if (cell.blocktype != E_Blocktype.NORMAL || cell.blocklayeredtype == E_BlockLayeredType.SLIME)
                continue;
            if (cell.blockparam!.C > 0)
                _fixed[Index(place)] = cell.blockparam.C;
            else
                _open.Add(place);
        }
    }

    public static IEnumerable<LevelProblem> Check(LevelView level)
    {
        var rules = new DealRules(level);
        int stuck = 0;
        for (int i = 0; i < Deals; i++)
        {
            if (rules.Deal() is not { } colors)
                return [new LevelProblem("the fixed colours make a match", IsAdvice: true)];
            if (!rules.HasMove(colors))
                stuck++;
        }

        return stuck > MostStuckDeals ? [new LevelProblem($"{stuck} of {Deals} deals start without a move", IsAdvice: true)] : [];
    }

    private static int Index(BoardPlace place) => (place.Column * BoardPlace.Rows) + place.Row;

    private static int ColorAt(int[] colors, BoardPlace place) => place.IsOnGrid ? colors[Index(place)] : 0;

    /// <summary>Whether a line of three or a square of four goes through a cell.</summary>
    private static bool Matches(int[] colors, BoardPlace place)
    {
        int color = ColorAt(colors, place);
        bool IsSame(int x, int y) => ColorAt(colors, new BoardPlace(place.Column + x, place.Row + y)) == color;
        if (color == 0)
            return false;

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

    private int[]? Deal()
    {
        for (int i = 0; i < Tries; i++)
        {
            int[] colors = [.. _fixed];
            if (_open.TrueForAll(place => Paint(colors, place)))
                return _level.Cells.Keys.Any(place => _fixed[Index(place)] > 0 && Matches(_fixed, place)) ? null : colors;
        }

        return null;
    }

    private bool Paint(int[] colors, BoardPlace place)
    {
        List<int> choices = _level.Data.drop_colors;
        int first = Next(choices.Count);
        for (int i = 0; i < choices.Count; i++)
        {
            colors[Index(place)] = choices[(first + i) % choices.Count];
            if (!Matches(colors, place))
                return true;
        }

        return false;
    }

    private bool HasMove(int[] colors)
    {
        HashSet<BoardPlace> free = [.. _level.Cells.Where(static cell => cell.Value.blocklayeredtype == E_BlockLayeredType.NONE).Select(static cell => cell.Key)];
        if (free.Any(place => _level.BlockAt(place) is E_Blocktype.BOOMERANG or E_Blocktype.HORIZONTAL or E_Blocktype.VERTICAL or E_Blocktype.BOMB or E_Blocktype.RAINBOW))
            return true;

        free.RemoveWhere(place => _level.BlockAt(place) is not (E_Blocktype.NORMAL or E_Blocktype.SHIELD or E_Blocktype.BRINGDOWN));
        return free.Any(place => MakesMatch(colors, free, place, place.Step(1)) || MakesMatch(colors, free, place, place.Step(0)));
    }

    private static bool MakesMatch(int[] colors, HashSet<BoardPlace> free, BoardPlace place, BoardPlace other)
    {
        if (!free.Contains(other))
            return false;

        (colors[Index(place)], colors[Index(other)]) = (colors[Index(other)], colors[Index(place)]);
        bool matches = Matches(colors, place) || Matches(colors, other);
        (colors[Index(place)], colors[Index(other)]) = (colors[Index(other)], colors[Index(place)]);
        return matches;
    }

    private int Next(int end)
    {
        _random = (_random * 6364136223846793005) + 1442695040888963407;
        return (int)((_random >> 33) % (ulong)end);
    }
}
