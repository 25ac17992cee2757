using Gildbrook.Game.Content;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>Counts the number of a text up or down. A new number ends a count that still runs, without its end action.</summary>
public sealed class NumberAutoCountEffect(Label targetText)
{
    private Tween _count;

    /// <summary>What the text says now, also in the middle of a count.</summary>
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
