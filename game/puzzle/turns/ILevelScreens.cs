namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>
/// The screens around a board. Each that is shown reports once when it has closed; the engine waits for that. The
/// defaults show nothing and report at once, which is how levels play without a player.
/// </summary>
public interface ILevelScreens
{
    void ShowStartSlide(Action onClosed) => onClosed();

    /// <param name="index">The group of pages.</param>
    void ShowTutorial(int index, Action onClosed) => onClosed();

    /// <summary>Asked whenever boosters may act. Moves that the player won before the level come once; nobody waits for them.</summary>
    void GrantExtraMoves()
    {
    }

    /// <summary>May add moves to the level.</summary>
    void ShowOutOfMoves(Action onClosed) => onClosed();

    void ShowNoPossibleMoves(Action onClosed) => onClosed();

    void ShowItemShop(int item, Action onClosed) => onClosed();

    /// <summary>Asks whether the level shall be left; a yes goes into the level's state.</summary>
    void ShowQuit(Action onClosed) => onClosed();

    /// <summary>The goals are met, and what is left of the level begins to go off.</summary>
    void ShowFinale(Action onClosed) => onClosed();

    /// <summary>The coins that so many moves bring when they are left at the end.</summary>
    int GetMoveCoins(int moves) => 0;

    /// <summary>The goals are met: piggy bank and reward.</summary>
    void ShowReward(Action onClosed) => onClosed();

    /// <summary>The player has said yes to leaving.</summary>
    void QuitLevel()
    {
    }

    /// <summary>The level ends without its goals.</summary>
    void EndFailedLevel()
    {
    }

    /// <summary>Switches the buttons beside the board.</summary>
    void EnableUI(bool isActive)
    {
    }

    /// <summary>Covers all but the board while a tool is aimed.</summary>
    void EnableItemMode(bool isActive)
    {
    }
}

/// <summary>No screens at all.</summary>
public sealed class NoLevelScreens : ILevelScreens;
