using Gildbrook.Classic.Play;
using Gildbrook.Classic.Tools;
using Gildbrook.Classic.Turns;
using Gildbrook.Classic.Tutorials;
using Gildbrook.Engine.Input;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Desktop.Scripts;

/// <summary>Plays the running level to its end, with one move in each turn of the player.</summary>
internal sealed class LevelSolver(App app)
{
    /// <summary>Max frames to wait for popups that close by themselves.</summary>
    private const int LongestCoverFrames = 600;

    private int _coveredFrames;

    /// <summary>Makes the next move when it is the player's turn. Returns false when the level has ended.</summary>
    /// <exception cref="InvalidDataException">A popup or a tutorial needs an input of the player.</exception>
    public bool Play()
    {
        if (app.Scenes.Find<GameManager>() is { } classic)
            return PlayClassicLevel(new BoardPlay(app, classic));
        if (app.Scenes.Find<GameEngine>() is not { } engine
            || engine.State is E_EngineState.POSTFINALE or E_EngineState.OUTOFMOVE or E_EngineState.END)
            return false;

        bool isToolAimed = engine.State == E_EngineState.ITEM && !GameState.Instance.IsItemTurn;
        if (IsBoardFree(isToolAimed) && engine.State == E_EngineState.USERTURN)
            MoveChooser.Play(engine, app.LooksRandom);
        return true;
    }

    private bool PlayClassicLevel(BoardPlay play)
    {
        if (play.Manager.getController<LevelResultChecker>().currentResult == CURRENT_LEVEL_RESULT.END)
            return false;

        bool isToolAimed = play.Manager.getController<HardItemManager>().SelectedItem is not null;
        bool isGuided = play.Manager.getController<InputController>().CurrentState == INPUT_STATE.TUTORIAL
            || app.Scenes.Find<UIHardItemTutorialView>() is not null;
        if (IsBoardFree(isToolAimed, isGuided) && play.IsPlayersTurn)
            play.PlayMove(app.LooksRandom);
        return true;
    }

    /// <summary>Puts an aimed tool back, as a player does, and waits until popups have closed.</summary>
    /// <param name="isGuided">True when a tutorial shows what to click.</param>
    private bool IsBoardFree(bool isToolAimed, bool isGuided = false)
    {
        _coveredFrames = isGuided || PopupManager.Instance.AreThereActivePopups ? _coveredFrames + 1 : 0;
        if (_coveredFrames > LongestCoverFrames)
        {
            _coveredFrames = 0;
            throw new InvalidDataException($"{PopupManager.Instance.GetActivePopup()?.Object.Name ?? "A tutorial"} waits for the player.");
        }

        if (_coveredFrames > 0)
            return false;
        if (isToolAimed)
            app.Keys.Add(KeyCommand.Back);
        return !isToolAimed;
    }
}
