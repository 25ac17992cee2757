using Gildbrook.Engine.Logging;

namespace Gildbrook.Classic.State;

/// <summary>A number that is shown somewhere.</summary>
public sealed class WatchedCount
{
    /// <summary>With the new number.</summary>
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
