namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>A skill written as a sequence of steps with pauses. It ends with the sequence.</summary>
public abstract class SteppedSkill(Board board) : GameSkillBase(board)
{
    /// <summary>Rounding tolerance, so that a pause doesn't take an additional step.</summary>
    private const float Tolerance = 0.0001f;

    private IEnumerator<float>? _steps;
    private float _timer;

    public sealed override void Ignite()
    {
        _steps = Run().GetEnumerator();
        MoveOn();
    }

    public sealed override void UpdateMe(float delta)
    {
        if (isDone)
            return;

        _timer -= delta;
        if (_timer <= Tolerance)
            MoveOn();
    }

    /// <summary>Returns the steps. Each yielded value is a number of seconds to wait.</summary>
    protected abstract IEnumerable<float> Run();

    /// <summary>Returns a wait that is one tick longer, so that anything that takes these seconds has ended.</summary>
    protected static float After(float seconds) => seconds + (float)App.Current.Clock.TickLength;

    private void MoveOn()
    {
        if (_steps!.MoveNext())
            _timer = _steps.Current;
        else
            isDone = true;
    }
}
