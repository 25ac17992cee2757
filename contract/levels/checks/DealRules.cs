namespace Gildbrook.Contract.Levels.Checks;

/// <summary>
/// Fills the board a few times with random colours, as the game does, and looks for a first move. All problems found
/// here are advice.
/// </summary>
internal sealed class DealRules
{
    private const int Deals = 20;
    private const int MaxStuckDeals = 2;

    private readonly LevelView _level;
    private readonly ColorDeal _deal;

    private DealRules(LevelView level)
    {
        _level = level;
        _deal = new ColorDeal(BoardPlace.Columns, BoardPlace.Rows, level.Data.drop_colors, level.Data.gid);
        foreach ((BoardPlace place, BoardCellData cell) in level.Cells)
        {
            if (level.BlockAt(place) != E_Blocktype.NORMAL || level.CoverAt(place) == E_BlockLayeredType.SLIME)
                continue;
            if (cell.blockparam!.C > 0)
                _deal.Fix(Index(place), cell.blockparam.C);
            else
                _deal.Open(Index(place));
        }
    }

    public static IEnumerable<LevelProblem> Check(LevelView level)
    {
        var rules = new DealRules(level);
        return Check(rules._deal, rules.HasMove);
    }

    /// <param name="hasMove">Returns whether a board with these colours has a move.</param>
    public static IEnumerable<LevelProblem> Check(ColorDeal deal, Func<int[], bool> hasMove)
    {
        int stuck = 0;
        for (int i = 0; i < Deals; i++)
        {
            if (deal.Next() is not { } colors)
                return [new LevelProblem("the fixed colours make a match", IsAdvice: true)];
            if (!hasMove(colors))
                stuck++;
        }

        return stuck > MaxStuckDeals
            ? [new LevelProblem($"{stuck} of {Deals} boards with random blocks start without a move", IsAdvice: true)]
            : [];
    }

    private static int Index(BoardPlace place) => (place.Column * BoardPlace.Rows) + place.Row;

    private static bool IsSpecial(E_Blocktype block) =>
        block is E_Blocktype.BOOMERANG or E_Blocktype.HORIZONTAL or E_Blocktype.VERTICAL or E_Blocktype.BOMB or E_Blocktype.RAINBOW;

    private bool HasMove(int[] colors)
    {
        HashSet<BoardPlace> free = [.. _level.Cells.Keys.Where(place => _level.CoverAt(place) == E_BlockLayeredType.NONE)];
        if (free.Any(place => IsSpecial(_level.BlockAt(place))))
            return true;

        free.RemoveWhere(place => _level.BlockAt(place) is not (E_Blocktype.NORMAL or E_Blocktype.SHIELD or E_Blocktype.BRINGDOWN));
        return free.Any(place => MakesMatch(colors, free, place, place.Step(1)) || MakesMatch(colors, free, place, place.Step(0)));
    }

    private bool MakesMatch(int[] colors, HashSet<BoardPlace> free, BoardPlace place, BoardPlace other) =>
        free.Contains(other) && _deal.MakesMatch(colors, Index(place), Index(other));
}
