namespace Gildbrook.Classic.Tests;

/// <summary>Never closes the first slide, so that the board stays as it was laid out.</summary>
internal sealed class SilentScreens : IBoardScreens
{
    public bool AreCovering => true;

    public void ShowStartSlide(Action onClosed)
    {
    }

    public void ShowTutorial(Action onClosed)
    {
    }

    public void ShowOptions()
    {
    }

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

    public void ShowBrokenLevel()
    {
    }

    public void Leave()
    {
    }
}
