namespace Gildbrook.Classic.Tests;

/// <summary>Never closes the first slide unless told to, so that the board stays as it was laid out.</summary>
internal sealed class SilentScreens : IBoardScreens
{
    public bool AreCovering => true;

    public bool StartsLevels { get; init; }

    /// <summary>How often the player was told that the level can't go on.</summary>
    public int BrokenLevels { get; private set; }

    public void ShowStartSlide(Action onClosed)
    {
        if (StartsLevels)
            onClosed();
    }

    public void ShowTutorial(Action onClosed)
    {
    }

    public void ShowOptions()
    {
    }

    public void ShowWin(Action onEnd) => onEnd();

    public void ShowSuccess(Action onClosed)
    {
    }

    public void ShowOutOfMoves(Action<int> onClosed)
    {
    }

    public void FlyMoves(int count, Action onLanded)
    {
    }

    public void ShowFail(Action onClosed)
    {
    }

    public void ShowBrokenLevel() => BrokenLevels++;

    public void Leave()
    {
    }
}
