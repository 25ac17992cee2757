namespace Gildbrook.Classic.Turns;

/// <summary>The screens that the board opens. Each callback is called once, after its screen has closed.</summary>
public interface IBoardScreens
{
    /// <summary>Whether a popup covers the board.</summary>
    bool AreCovering { get; }

    void ShowStartSlide(Action onClosed);

    /// <summary>
    /// Shows the level's tutorial, if it has one. Until it ends, only the cells that it highlights can be touched.
    /// </summary>
    void ShowTutorial(Action onClosed);

    /// <summary>Opens the options, where the player may quit the level.</summary>
    void ShowOptions();

    /// <summary>Celebrates the win while the board is still visible.</summary>
    void ShowWin(Action onEnd);

    /// <summary>Shows the reward of a won level, after the board has disappeared.</summary>
    void ShowSuccess(Action onClosed);

    /// <summary>
    /// Offers more moves after the last one has been used. Calls back with the number of moves the player has got, or 0
    /// when the level is lost.
    /// </summary>
    void ShowOutOfMoves(Action<int> onClosed);

    /// <summary>Shows new moves flying to the move counter. The callback adds them when they arrive.</summary>
    void FlyMoves(int count, Action onLanded);

    /// <summary>Tells the player that the level is lost.</summary>
    void ShowFail(Action onClosed);

    /// <summary>Tells the player that the level contains unknown pieces, and lets them quit.</summary>
    void ShowBrokenLevel();

    /// <summary>Returns to the scene from which the level was opened.</summary>
    void Leave();
}

/// <summary>Calls every callback at once, for levels that are played without a window or by code.</summary>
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
