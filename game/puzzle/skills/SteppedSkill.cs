namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>A skill told as a sequence of steps with pauses between them. It is done when the sequence ends.</summary>
public abstract class SteppedSkill(Board board) : GameSkillBase(board)
{
    /// <summary>A pause of whole steps must not take one more because of rounding.</summary>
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

    /// <summary>Yields the seconds to wait; the sequence goes on in the fixed step in which they have passed.</summary>
    protected abstract IEnumerable<float> Run();

    /// <summary>The step after those seconds: what moves or shows meanwhile has ended by then.</summary>
    protected static float After(float seconds) => seconds + (float)App.Current.Clock.TickLength;

    private void MoveOn()
    {
        if (_steps!.MoveNext())
            _timer = _steps.Current;
        else
            isDone = true;
    }
}
