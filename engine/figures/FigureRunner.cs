using Gildbrook.Engine.Time;

namespace Gildbrook.Engine.Figures;

/// <summary>Ends one-shot clips in the tick that reaches their length.</summary>
internal sealed class FigureRunner(Clock clock)
{
    private readonly List<Figure> _watched = [];

    /// <summary>PERF: in most ticks no clip ends, and the figures need not be checked.</summary>
    private double _nextEnd = double.PositiveInfinity;

    public void Watch(Figure figure)
    {
        _nextEnd = Math.Min(_nextEnd, figure.EndTime);
        if (figure.IsWatched)
            return;

        figure.IsWatched = true;
        _watched.Add(figure);
    }

    public void Run()
    {
        if (!clock.IsReached(_nextEnd))
            return;

        int count = _watched.Count;
        for (int i = 0; i < count; i++)
            _watched[i].CheckEnd();

        int kept = 0;
        _nextEnd = double.PositiveInfinity;
        for (int i = 0; i < _watched.Count; i++)
        {
            Figure figure = _watched[i];
            figure.IsWatched = figure.IsPlayingOnce;
            if (!figure.IsWatched)
                continue;

            _nextEnd = Math.Min(_nextEnd, figure.EndTime);
            _watched[kept++] = figure;
        }

        _watched.RemoveRange(kept, _watched.Count - kept);
    }
}
