using Gildbrook.Engine.Logging;

namespace Gildbrook.Classic.State;

/// <summary>A number that raises an event when it changes.</summary>
public sealed class WatchedCount
{
    /// <summary>Raised with the new number.</summary>
    public event Action<int>? Changed;

    public int Value
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Changed.Raise(value, App.Current.Log);
        }
    }
}
