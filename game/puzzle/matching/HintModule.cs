namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>
/// Looks for a move at the start of each turn and shows the best one when the player waits. Without any move the
/// board is shuffled.
/// </summary>
public sealed class HintModule
{
    private const float Delay = 2;

    private readonly List<HintSet> _hints = [];
    private bool _isDirty = true;
    private bool _isPlaying;
    private bool _isShown;
    private float _timer;

    /// <summary>The move found last; null without one.</summary>
    public HintSet? Current { get; private set; }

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

    /// <summary>The board changes: what was found no longer holds.</summary>
    public void SetDirty()
    {
        StopHint();
        _isDirty = true;
        _hints.Clear();
        Current = null;
    }

    /// <summary>False when the player has no move at all.</summary>
    public bool SetHint(Board board)
    {
        if (!_isDirty)
            return true;

        _isDirty = false;
        _hints.Clear();
        List<BoardCell> specials = [];
        List<BoardCell> others = [];
        foreach (BoardCell cell in board.Cells)
        {
            if (cell is { IsTileOccupiable: true, IsUserSwappable: true })
                (cell.block is SpecialBlockBase ? specials : others).Add(cell);
        }

        App.Current.RulesRandom.Shuffle(specials);
        App.Current.RulesRandom.Shuffle(others);
        AddCombinations(specials);
        if (_hints.Count == 0)
            AddMatches(others);
        if (_hints.Count == 0)
            _hints.AddRange(specials.Select(static cell => new HintSet(E_MATCHTYPE.NORMAL, [cell.block!])));
        Current = _hints.MinBy(static set => set.matchType);
        return Current is not null;
    }

    private static E_MATCHTYPE Rank(E_Blocktype first, E_Blocktype second) => (first, second) switch
    {
        (E_Blocktype.RAINBOW, E_Blocktype.RAINBOW) => E_MATCHTYPE.COMBINATION_DOUBLEWILD,
        (E_Blocktype.RAINBOW, E_Blocktype.NORMAL) => E_MATCHTYPE.COMBINATION_WILD_NORMAL,
        (E_Blocktype.RAINBOW, _) or (_, E_Blocktype.RAINBOW) => E_MATCHTYPE.COMBINATION_WILD_BOMB,
        _ => E_MATCHTYPE.COMBINATION_DOUBLEBOMB,
    };

    private void AddCombinations(List<BoardCell> specials)
    {
        foreach (BoardCell cell in specials)
        {
            foreach (BoardCell near in cell.listNearBoardCell)
            {
                if (!near.IsTileOccupiable || !near.IsUserSwappable)
                    continue;

                var first = (SpecialBlockBase)cell.block!;
                BlockBase second = near.block!;
                if (BoardUtil.CanCombine(first, second))
                    _hints.Add(new HintSet(Rank(first.type, second.type), [first, second]));
            }
        }
    }

    private void AddMatches(List<BoardCell> cells)
    {
        var visited = new HashSet<BoardCell>();
        foreach (BoardCell cell in cells)
        {
            foreach (BoardCell near in cell.listNearBoardCell)
            {
                if (near.IsTileOccupiable && (near.block is null || near.IsUserSwappable) && !visited.Contains(near))
                    BoardUtil.FindPossibleHintInfo(cell, near, _hints);
            }

            visited.Add(cell);
        }
    }
}
