namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>
/// All blocks of a board, or all covers of one sort. Most of them rest, and those cost nothing: only the ones that are awake are
/// stepped, asked whether the level must wait for them, and disposed of, in the order of their making.
/// </summary>
internal sealed class BoardObjects
{
    private static readonly Comparer<SteppedBoardObject> _byAge = Comparer<SteppedBoardObject>.Create(static (left, right) => left.Number.CompareTo(right.Number));

    private readonly List<SteppedBoardObject> _all = [];
    private readonly List<SteppedBoardObject> _awake = [];
    private int _made;

    /// <summary>The place of the one that is being stepped; −1 between steps.</summary>
    private int _current = -1;

    public IEnumerable<SteppedBoardObject> All => _all;

    public bool IsStable => _awake.TrueForAll(static item => item.IsStableState);

    public void Add(SteppedBoardObject made)
    {
        made.Number = ++_made;
        made.Group = this;
        _all.Add(made);
        Wake(made);
    }

    /// <summary>While others are stepped, one that was made before the current one waits for the next step.</summary>
    public void Wake(SteppedBoardObject item)
    {
        if (item.IsStepped)
            return;

        item.IsStepped = true;
        int place = _awake.Count;
        while (place > 0 && _awake[place - 1].Number > item.Number)
            place--;
        _awake.Insert(place, item);
        if (place <= _current)
            _current++;
    }

    /// <summary>True when all are at rest. What is made meanwhile has its first step in the next one.</summary>
    public bool Step(float delta)
    {
        bool isStable = true;
        int last = _made;
        for (_current = 0; _current < _awake.Count && _awake[_current].Number <= last; _current++)
        {
            SteppedBoardObject item = _awake[_current];
            item.UpdateMe(delta);
            isStable = isStable && item.IsStableState;
        }

        _current = -1;
        return isStable && _made == last;
    }

    /// <summary>After a step: those without anything left to do fall asleep, and those that are done go.</summary>
    public void Settle()
    {
        for (int i = 0; i < _awake.Count; i++)
        {
            SteppedBoardObject item = _awake[i];
            bool isDone = item.IsReadyToDisposeState;
            if (item.IsAwake && !isDone)
                continue;

            item.IsStepped = false;
            _awake.RemoveAt(i--);
            if (!isDone)
                continue;

            _all.RemoveAt(_all.BinarySearch(item, _byAge));
            Destroy(item);
        }
    }

    public void Clear()
    {
        foreach (SteppedBoardObject item in _all)
            Destroy(item);
        _all.Clear();
        _awake.Clear();
    }

    private static void Destroy(SteppedBoardObject item)
    {
        item.Group = null;
        item.Destroy();
    }
}
