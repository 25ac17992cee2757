namespace Gildbrook.Classic.Board;

/// <summary>
/// A list of reasons to wait. Each holder must release its own, even when the piece it was taken for is gone.
/// </summary>
public sealed class Holds(Action? onAllReleased = null)
{
    private readonly List<Hold> _holds = [];

    public bool AreNone => _holds.Count == 0;

    /// <summary>Names of the holders, for the report about a board that doesn't come to rest.</summary>
    public IEnumerable<string> Holders => _holds.Select(static hold => hold.Holder);

    public Hold Take(string holder)
    {
        var hold = new Hold(this, holder);
        _holds.Add(hold);
        return hold;
    }

    internal void Release(Hold hold)
    {
        if (_holds.Remove(hold) && _holds.Count == 0)
            onAllReleased?.Invoke();
    }
}

public sealed class Hold
{
    private readonly Holds _owner;

    internal Hold(Holds owner, string holder)
    {
        _owner = owner;
        Holder = holder;
    }

    public string Holder { get; }

    /// <summary>Releases the hold. Further calls do nothing.</summary>
    public void Release() => _owner.Release(this);
}
