namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>
/// The screens around a board. Each one calls back once when it has closed, and the engine waits for that. The default
/// methods show nothing and call back at once, which is used when levels are played by code.
/// </summary>
public interface ILevelScreens
{
    void ShowStartSlide(Action onClosed) => onClosed();

    /// <summary>Explains what is new in the level, if anything.</summary>
    void ShowTutorial(Action onClosed) => onClosed();

    /// <summary>
    /// Adds the moves that the player won before the level. Called at each chance to use boosters, and has an effect
    /// only once. The engine doesn't wait for it.
    /// </summary>
    void GrantExtraMoves()
    {
    }

    /// <summary>Offers more moves.</summary>
    void ShowOutOfMoves(Action onClosed) => onClosed();

    void ShowNoPossibleMoves(Action onClosed) => onClosed();

    void ShowItemShop(int item, Action onClosed) => onClosed();

    /// <summary>Asks whether to leave the level. The answer is stored in <see cref="GameState"/>.</summary>
    void ShowQuit(Action onClosed) => onClosed();

    /// <summary>Called when the goals are met and the finale begins.</summary>
    void ShowFinale(Action onClosed) => onClosed();

    /// <summary>Returns the coins for a number of leftover moves.</summary>
    int GetMoveCoins(int moves) => 0;

    /// <summary>Shows the piggy bank and the reward after the goals are met.</summary>
    void ShowReward(Action onClosed) => onClosed();

    /// <summary>Called when the player has confirmed to leave the level.</summary>
    void QuitLevel()
    {
    }

    /// <summary>Called when the level is lost.</summary>
    void EndFailedLevel()
    {
    }

    /// <summary>Enables or disables the buttons beside the board.</summary>
    void EnableUI(bool isActive)
    {
    }

    /// <summary>Covers everything except the board while a tool is being aimed.</summary>
    void EnableItemMode(bool isActive)
    {
    }
}

/// <summary>Used without any screens.</summary>
public sealed class NoLevelScreens : ILevelScreens;
