namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>PERF: most blocks of a board rest. Only those with something to do are stepped, in the order of their making.</summary>
internal sealed class AwakeBlocks
{
    private readonly List<BlockBase> _blocks = [];
    private int _made;
    private int _current;

    public void Add(BlockBase made)
    {
        made.Number = ++_made;
        made.Steps = this;
        made.IsStepped = true;
        _blocks.Add(made);
    }

    /// <summary>While blocks are stepped, one that was made before the current one waits for the next step.</summary>
    public void Wake(BlockBase block)
    {
        if (block.IsStepped)
            return;

        block.IsStepped = true;
        int place = _blocks.Count;
        while (place > 0 && _blocks[place - 1].Number > block.Number)
            place--;
        _blocks.Insert(place, block);
        if (place <= _current)
            _current++;
    }

    /// <summary>True when all are at rest. A block made meanwhile has its first step in the next one.</summary>
    public bool Step(float delta)
    {
        bool isStable = true;
        int last = _made;
        for (_current = 0; _current < _blocks.Count && _blocks[_current].Number <= last; _current++)
        {
            BlockBase block = _blocks[_current];
            block.UpdateMe(delta);
            isStable &= block.IsStableState;
        }

        _current = -1;
        _blocks.RemoveAll(static block => !(block.IsStepped = block.IsAwake));
        return isStable && _made == last;
    }

    public bool IsStable() => _blocks.TrueForAll(static block => block.IsStableState);

    public bool HasGone() => _blocks.Exists(static block => block.IsReadyToDisposeState);

    public void RemoveGone() => _blocks.RemoveAll(static block => block.Steps is null);

    public void Clear() => _blocks.Clear();
}
