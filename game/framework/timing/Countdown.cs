namespace Gildbrook.Game.Framework.Timing;

/// <summary>Displays a remaining time and updates it every second.</summary>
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
