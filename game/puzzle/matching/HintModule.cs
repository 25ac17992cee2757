namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>
/// Looks for a move at the start of each turn and shows the best one when the player waits. Without any move the
/// board is shuffled.
/// </summary>
public sealed class HintModule
{
    private const float Delay = 2;

    private readonly List<HintSet> _listHintSets = [];
    private HintSet? _currentHintSet;
    private bool _bDirty = true;
    private bool _bPlaying;
    private bool _bHintOn;
    private float _fTimer;

    /// <summary>The move found last; null without one.</summary>
    public HintSet? Current => _currentHintSet;

    public void UpdateMe(float delta)
    {
        if (!_bPlaying || _bHintOn)
            return;

        _fTimer -= delta;
        if (_fTimer > 0)
            return;

        _bHintOn = true;
        _currentHintSet?.HintOn();
    }

    public void StartHint()
    {
        _bPlaying = true;
        _fTimer = Delay;
    }

    public void StopHint()
    {
        _bPlaying = false;
        if (!_bHintOn)
            return;

        _bHintOn = false;
        _currentHintSet?.HintOff();
    }

    /// <summary>The board changes: what was found no longer holds.</summary>
    public void SetDirty()
    {
        StopHint();
        _bDirty = true;
        _listHintSets.Clear();
        _currentHintSet = null;
    }

    /// <summary>False when the player has no move at all.</summary>
    public bool SetHint(Board board)
    {
        if (!_bDirty)
            return true;

        _bDirty = false;
        _listHintSets.Clear();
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
        if (_listHintSets.Count == 0)
            AddMatches(others);
        if (_listHintSets.Count == 0)
            _listHintSets.AddRange(specials.Select(static cell => new HintSet(E_MATCHTYPE.NORMAL, [cell.block!])));
        _currentHintSet = _listHintSets.MinBy(static set => set.matchType);
        return _currentHintSet is not null;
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
                    _listHintSets.Add(new HintSet(Rank(first.type, second.type), [first, second]));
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
                    BoardUtil.FindPossibleHintInfo(cell, near, _listHintSets);
            }

            visited.Add(cell);
        }
    }
}
