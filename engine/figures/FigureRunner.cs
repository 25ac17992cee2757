namespace Gildbrook.Engine.Figures;

/// <summary>Ends one-shot clips in the tick that reaches their length.</summary>
internal sealed class FigureRunner
{
    private readonly List<Figure> _watched = [];

    public void Watch(Figure figure)
    {
        if (figure.IsWatched)
            return;

        figure.IsWatched = true;
        _watched.Add(figure);
    }

    public void Run()
    {
        int count = _watched.Count;
        for (int i = 0; i < count; i++)
            _watched[i].CheckEnd();

        _watched.RemoveAll(static figure => !(figure.IsWatched = figure.IsPlayingOnce));
    }
}
