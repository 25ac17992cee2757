namespace Gildbrook.Engine;

/// <summary>
/// A value that looks static in the code but belongs to the current app:
/// <c>private static readonly AppState&lt;int&gt; _count = new(() => 0);</c>
/// </summary>
public sealed class AppState<T>(Func<T> initial)
{
    private readonly int _slot = AppStateSlots.Next();

    public T Value
    {
        get => Holder.Value;
        set => Holder.Value = value;
    }

    private Box Holder
    {
        get
        {
            App app = App.Current;
            if (app.Slot(_slot) is Box box)
                return box;

            box = new Box { Value = initial() };
            // The slot is looked up again, since the initial value may have created other slots and moved the array.
            app.Slot(_slot) = box;
            return box;
        }
    }

    private sealed class Box
    {
        public required T Value;
    }
}

internal static class AppStateSlots
{
    private static int _count = -1;

    public static int Next() => Interlocked.Increment(ref _count);
}
