using Gildbrook.Game.Content;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>Counts the number in a label up or down. A new count replaces a running one, whose end action is dropped.</summary>
public sealed class NumberAutoCountEffect(Label targetText)
{
    private Tween _count;

    /// <summary>The number displayed at this moment.</summary>
    public int Shown { get; private set; } = int.MinValue;

    public void Show(int number)
    {
        _count.Stop();
        Write(number);
    }

    public void Play(int startNum, int endNum, float durationSec, Action? onComplete = null)
    {
        Show(startNum);
        _count = targetText.Object
            .TweenValue(() => startNum, number => Write((int)number), endNum, durationSec)
            .OnEnd(() =>
            {
                Write(endNum);
                onComplete?.Invoke();
            });
    }

    private void Write(int number)
    {
        if (number == Shown)
            return;

        Shown = number;
        targetText.Text = number.ToString("N0", LocalizationText.Numbers);
    }
}
