namespace Gildbrook.Engine.Time;

/// <summary>Timers on game time. They fire in the order of their creation, in the tick that reaches their due time.</summary>
internal sealed class AppTimeProvider(App app) : TimeProvider
{
    private readonly List<AppTimer> _timers = [];

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)Math.Round(app.Clock.Now * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => app.Clock.UtcNow;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new AppTimer(app, callback, state);
        timer.Change(dueTime, period);
        _timers.Add(timer);
        return timer;
    }

    public void Run()
    {
        int count = _timers.Count;
        for (int i = 0; i < count; i++)
            _timers[i].Run();

        _timers.RemoveAll(static timer => timer.IsDisposed);
    }

    private sealed class AppTimer(App app, TimerCallback callback, object? state) : ITimer
    {
        private double _dueTime = double.PositiveInfinity;
        private double _period = double.PositiveInfinity;

        public bool IsDisposed { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            if (IsDisposed)
                return false;

            _dueTime = dueTime < TimeSpan.Zero ? double.PositiveInfinity : app.Clock.Now + dueTime.TotalSeconds;
            _period = period <= TimeSpan.Zero ? double.PositiveInfinity : period.TotalSeconds;
            return true;
        }

        public void Run()
        {
            // A period shorter than a tick fires several times in one.
            while (!IsDisposed && app.Clock.IsReached(_dueTime))
            {
                _dueTime += _period;
                try
                {
                    callback(state);
                }
                catch (Exception exception)
                {
                    app.Log.Exception(exception);
                }
            }
        }

        public void Dispose() => IsDisposed = true;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
