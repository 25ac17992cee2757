using R3;

namespace Gildbrook.Engine.Time;

/// <summary>
/// Gives reactive timers the app's own time. Pass <see cref="TimeProvider"/> or <see cref="FrameProvider"/>
/// to every timed operation: <c>Observable.Interval(period, app.Timers.TimeProvider)</c>.
/// </summary>
public sealed class Timers
{
    private readonly AppTimeProvider _time;
    private readonly AppFrameProvider _frames;

    internal Timers(App app)
    {
        _time = new AppTimeProvider(app);
        _frames = new AppFrameProvider(app);
    }

    public TimeProvider TimeProvider => _time;

    public FrameProvider FrameProvider => _frames;

    internal void Run()
    {
        _time.Run();
        _frames.Run();
    }
}
