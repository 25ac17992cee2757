using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Routines;

/// <summary>Runs routines in the order in which they were started.</summary>
internal sealed class RoutineRunner(App app)
{
    private readonly List<Routine> _routines = [];

    public Routine Start(SceneObject host, IEnumerator<Wait> steps)
    {
        var routine = new Routine(host, steps);
        if (!routine.IsRunning)
        {
            app.Log.Warning($"A routine can't run on {host.Name}, which is hidden or destroyed.");
            routine.Stop();
            return routine;
        }

        _routines.Add(routine);
        routine.Step();
        return routine;
    }

    public void Run()
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
        {
            Routine routine = _routines[i];
            if (!routine.IsRunning)
                routine.Stop();
            else if (routine.IsDue() && routine.IsRunning)
                Step(routine, i);
        }

        _routines.RemoveAll(static routine => routine.HasEnded);
    }

    public void StopAll()
    {
        for (int i = 0; i < _routines.Count; i++)
            _routines[i].Stop();
        _routines.Clear();
    }

    /// <summary>
    /// Runs one step of a routine. When the routine ends, older routines that wait for it continue at once, since this
    /// tick has already checked them.
    /// </summary>
    /// <param name="olderCount">Number of routines at the start of the list that this tick has already checked.</param>
    private void Step(Routine routine, int olderCount)
    {
        routine.Step();
        for (int i = 0; i < olderCount && routine.HasEnded; i++)
        {
            if (_routines[i].IsWaitingFor(routine))
                Step(_routines[i], olderCount);
        }
    }
}
