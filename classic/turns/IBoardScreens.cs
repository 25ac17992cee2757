namespace Gildbrook.Classic.Turns;

/// <summary>What the board asks of the screens around it. Each action runs once, when the screen has closed.</summary>
public interface IBoardScreens
{
    /// <summary>A popup takes the pointer.</summary>
    bool AreCovering { get; }

    void ShowStartSlide(Action onClosed);

    /// <summary>The level's first moves with a guide, if it has one. Only what he shows can be touched meanwhile.</summary>
    void ShowTutorial(Action onClosed);

    /// <summary>The break, from which the player may leave the level.</summary>
    void ShowOptions();

    /// <summary>The goals are met, and the board still stands.</summary>
    void ShowWin(Action onEnd);

    /// <summary>The board of a won level has gone.</summary>
    void ShowSuccess(Action onClosed);

    /// <summary>The moves are used up. Answers how many more the player has got; 0 ends the level.</summary>
    void ShowOutOfMoves(Action<int> onClosed);

    /// <summary>The moves count once they have reached the display.</summary>
    void FlyMoves(int count, Action onLanded);

    /// <summary>The level is lost for good.</summary>
    void ShowFail(Action onClosed);

    /// <summary>The level asks for pieces that don't exist: the player may leave.</summary>
    void ShowBrokenLevel();

    /// <summary>Back to where the level was opened.</summary>
    void Leave();
}

/// <summary>Closes everything at once, for boards that play themselves.</summary>
public sealed class NoBoardScreens(Action? onLeft = null) : IBoardScreens
{
    public bool AreCovering => false;

    public void ShowStartSlide(Action onClosed) => onClosed();

    public void ShowTutorial(Action onClosed) => onClosed();

    public void ShowOptions()
    {
    }

    public void ShowWin(Action onEnd) => onEnd();

    public void ShowSuccess(Action onClosed) => onClosed();

    public void ShowOutOfMoves(Action<int> onClosed) => onClosed(0);

    public void FlyMoves(int count, Action onLanded) => onLanded();

    public void ShowFail(Action onClosed) => onClosed();

    public void ShowBrokenLevel()
    {
    }

    public void Leave() => onLeft?.Invoke();
}
