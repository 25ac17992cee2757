using R3;

namespace Gildbrook.Engine.Time;

internal sealed class AppFrameProvider(App app) : FrameProvider
{
    private readonly List<IFrameRunnerWorkItem> _items = [];

    public override long GetFrameCount() => app.Clock.TickNumber;

    public override void Register(IFrameRunnerWorkItem callback) => _items.Add(callback);

    /// <summary>Items registered during the run have their first turn in the next tick.</summary>
    public void Run()
    {
        int count = _items.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            if (MoveNext(_items[i]))
                _items[kept++] = _items[i];
        }

        _items.RemoveRange(kept, count - kept);
    }

    private bool MoveNext(IFrameRunnerWorkItem item)
    {
        try
        {
            return item.MoveNext(app.Clock.TickNumber);
        }
        catch (Exception exception)
        {
            app.Log.Exception(exception);
            return false;
        }
    }
}
