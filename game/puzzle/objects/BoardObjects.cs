namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>
/// All blocks of a board, or all covers of one kind. Most objects are at rest and cost no time: only awake ones are
/// stepped, checked for stability and disposed of, in the order in which they were created.
/// </summary>
internal sealed class BoardObjects
{
    private static readonly Comparer<SteppedBoardObject> _byAge = Comparer<SteppedBoardObject>.Create(
        static (left, right) => left.Number.CompareTo(right.Number));

    private readonly List<SteppedBoardObject> _all = [];
    private readonly List<SteppedBoardObject> _awake = [];
    private int _made;

    /// <summary>Index of the object that is being stepped, or −1 between steps.</summary>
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

    /// <summary>
    /// Adds an object to the awake ones. During a step, one that was created before the current object waits for the
    /// next step.
    /// </summary>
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

    /// <summary>
    /// Steps all awake objects. Returns true when all are at rest. Objects created meanwhile are stepped next time.
    /// </summary>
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

    /// <summary>Called after a step. Objects with nothing left to do fall asleep, and finished ones are disposed of.</summary>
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
