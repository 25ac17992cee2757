namespace Gildbrook.Game.Framework.Timing;

/// <summary>Shows the time that something has left, anew with each second.</summary>
public sealed class Countdown(Func<int> secondsLeft, Action<int> show) : Component, ILateStep
{
    private int? _shown;

    public void LateStep(float seconds)
    {
        int left = secondsLeft();
        if (left == _shown)
            return;

        _shown = left;
        show(left);
    }
}
