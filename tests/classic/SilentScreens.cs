namespace Gildbrook.Classic.Tests;

/// <summary>
/// Shows nothing. The start slide stays open unless <see cref="StartsLevels"/> is set, so the board keeps its initial
/// layout.
/// </summary>
internal sealed class SilentScreens : IBoardScreens
{
    public bool AreCovering => true;

    public bool StartsLevels { get; init; }

    /// <summary>Number of calls to <see cref="ShowBrokenLevel"/>.</summary>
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
