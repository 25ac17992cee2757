using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Routines;

/// <summary>Runs routines in the order of their start.</summary>
internal sealed class RoutineRunner(App app)
{
    private readonly List<Routine> _routines = [];

    public Routine Start(SceneObject host, IEnumerator<Wait> steps)
    {
        var routine = new Routine(host, steps);
        if (!host.IsActive)
        {
            app.Log.Warning($"A routine can't run on the hidden object {host.Name}.");
            routine.Stop();
            return routine;
        }

        _routines.Add(routine);
        routine.Step();
        return routine;
    }

    public void Run(RoutinePhase phase)
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
        {
            Routine routine = _routines[i];
            if (routine.IsRunning && routine.HasLostHost)
                routine.Stop();
            if (routine.IsRunning && routine.IsDue(phase) && routine.IsRunning)
                routine.Step();
        }

        if (phase == RoutinePhase.EndOfFrame)
            _routines.RemoveAll(static routine => !routine.IsRunning);
    }
}
