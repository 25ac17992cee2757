namespace Gildbrook.Contract.Levels.Checks;

/// <summary>Checks that blocks can fall, and come to rest.</summary>
internal static class FlowRules
{
    public static IEnumerable<LevelProblem> Check(LevelView level)
    {
        BoardPlace[] bare = [.. level.Cells.Where(static cell => cell.Value.tiletype == E_Tiletype.NONE).Select(static cell => cell.Key)];
        foreach (BoardPlace place in bare)
            yield return new LevelProblem("no tile", place);
        if (FindCircle(level) is { } circle)
        {
            yield return new LevelProblem("blocks would fall in a circle", circle);
            yield break;
        }

        if (!level.Cells.Keys.Any(level.IsSpawner))
            yield return new LevelProblem("no new blocks enter the board");
        foreach (BoardPlace place in level.Cells.Keys)
        {
            if (level.TileAt(place) == E_Tiletype.PIPE && level.Ahead(place) is null)
                yield return new LevelProblem("there is no cell at the end of the pipe", place, IsAdvice: true);
        }

        HashSet<BoardPlace> reached = FindReached(level);
        foreach (BoardPlace place in level.Cells.Keys)
        {
            if (level.TileAt(place) == E_Tiletype.NORMAL && !reached.Contains(place))
                yield return new LevelProblem("no new block can get here", place, IsAdvice: true);
        }
    }

    private static BoardPlace? FindCircle(LevelView level)
    {
        foreach (BoardPlace start in level.Cells.Keys)
        {
            BoardPlace place = start;
            var seen = new HashSet<BoardPlace>();
            while (level.Cells.ContainsKey(place))
            {
                if (!seen.Add(place))
                    return start;
                place = place.Step(level.WayOf(place));
            }
        }

        return null;
    }

    private static HashSet<BoardPlace> FindReached(LevelView level)
    {
        var reached = new HashSet<BoardPlace>();
        var next = new Stack<BoardPlace>(level.Cells.Keys.Where(level.IsSpawner));
        while (next.TryPop(out BoardPlace place))
        {
            if (level.TileAt(place) != E_Tiletype.NORMAL || !reached.Add(place))
                continue;

            int way = level.WayOf(place);
            if (level.Ahead(place) is { } ahead)
                next.Push(ahead);
            // Blocks can also slide diagonally, to the left and right of their direction.
            next.Push(place.Step(way).Step((way + 1) % 4));
            next.Push(place.Step(way).Step((way + 3) % 4));
        }

        return reached;
    }
}
