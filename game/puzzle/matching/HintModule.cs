namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>
/// Checks at the start of each turn that there is a move, and shows the best one when the player hesitates. Without a
/// move, the board is shuffled.
/// </summary>
public sealed class HintModule
{
    private const float Delay = 2;

    private readonly List<BoardCell> _specials = [];
    private readonly List<BoardCell> _others = [];
    private bool _isDirty = true;
    private bool _isPlaying;
    private bool _isShown;
    private float _timer;

    /// <summary>The best move, or null. It is searched only when it has to be shown.</summary>
    public HintSet? Current
    {
        get => field ??= FindBest();
        private set;
    }

    public void UpdateMe(float delta)
    {
        if (!_isPlaying || _isShown)
            return;

        _timer -= delta;
        if (_timer > 0)
            return;

        _isShown = true;
        Current?.HintOn();
    }

    public void StartHint()
    {
        _isPlaying = true;
        _timer = Delay;
    }

    public void StopHint()
    {
        _isPlaying = false;
        if (!_isShown)
            return;

        _isShown = false;
        Current?.HintOff();
    }

    /// <summary>Discards the found moves, since the board is changing.</summary>
    public void SetDirty()
    {
        StopHint();
        _isDirty = true;
        _specials.Clear();
        _others.Clear();
        Current = null;
    }

    /// <summary>Returns false when there is no move at all.</summary>
    public bool SetHint(Board board)
    {
        if (!_isDirty)
            return true;

        SetDirty();
        _isDirty = false;
        foreach (BoardCell cell in board.Cells)
        {
            if (cell is { IsTileOccupiable: true, IsUserSwappable: true })
                (cell.block is SpecialBlockBase ? _specials : _others).Add(cell);
        }

        App.Current.RulesRandom.Shuffle(_specials);
        App.Current.RulesRandom.Shuffle(_others);
        return _specials.Exists(IsPlayable) || _others.Exists(HasMatchingSwap);
    }

    private static E_MATCHTYPE Rank(E_Blocktype first, E_Blocktype second) => (first, second) switch
    {
        (E_Blocktype.RAINBOW, E_Blocktype.RAINBOW) => E_MATCHTYPE.COMBINATION_DOUBLEWILD,
        (E_Blocktype.RAINBOW, E_Blocktype.NORMAL) => E_MATCHTYPE.COMBINATION_WILD_NORMAL,
        (E_Blocktype.RAINBOW, _) or (_, E_Blocktype.RAINBOW) => E_MATCHTYPE.COMBINATION_WILD_BOMB,
        _ => E_MATCHTYPE.COMBINATION_DOUBLEBOMB,
    };

    /// <summary>Whether a special can be played. A rainbow needs a suitable neighbour.</summary>
    private static bool IsPlayable(BoardCell cell) =>
        cell.IsActivatableByDoubleClick || cell.listNearBoardCell.Exists(near => BoardUtil.CanCombine(cell, near));

    private static bool HasMatchingSwap(BoardCell cell) =>
        cell.listNearBoardCell.Exists(near => near.CanTakePartInSwap && BoardUtil.MakesMatch(cell, near));

    private HintSet? FindBest()
    {
        var hints = new List<HintSet>();
        AddCombinations(hints);
        if (hints.Count == 0)
            AddMatches(hints);
        return hints.MinBy(static set => set.matchType)
            ?? (
                _specials.Find(static cell => cell.IsActivatableByDoubleClick) is { block: { } alone }
                    ? new HintSet(E_MATCHTYPE.NORMAL, [alone])
                    : null);
    }

    private void AddCombinations(List<HintSet> hints)
    {
        foreach (BoardCell cell in _specials)
        {
            foreach (BoardCell near in cell.listNearBoardCell)
            {
                if (BoardUtil.CanCombine(cell, near))
                    hints.Add(new HintSet(Rank(cell.block!.type, near.block!.type), [cell.block, near.block]));
            }
        }
    }

    private void AddMatches(List<HintSet> hints)
    {
        var visited = new HashSet<BoardCell>();
        foreach (BoardCell cell in _others)
        {
            foreach (BoardCell near in cell.listNearBoardCell)
            {
                if (near.CanTakePartInSwap && !visited.Contains(near))
                    BoardUtil.FindPossibleHintInfo(cell, near, hints);
            }

            visited.Add(cell);
        }
    }
}
