using Gildbrook.Classic.Play;
using Gildbrook.Classic.Tools;
using Gildbrook.Classic.Turns;
using Gildbrook.Engine.Input;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Desktop.Scripts;

/// <summary>Plays the running level to its end, a move in each of the player's turns.</summary>
internal sealed class LevelSolver(App app)
{
    /// <summary>Popups that go by themselves have gone by then.</summary>
    private const int LongestCoverFrames = 600;

    private int _coveredFrames;

    /// <summary>Makes the next move if its time has come; false once the level has ended.</summary>
    /// <exception cref="InvalidDataException">A popup or a tutorial waits for the player.</exception>
    public bool Play()
    {
        if (app.Scenes.Find<GameManager>() is { } classic)
            return PlayClassicLevel(new BoardPlay(app, classic));
        if (app.Scenes.Find<GameEngine>() is not { } engine || engine.State is E_EngineState.POSTFINALE or E_EngineState.OUTOFMOVE or E_EngineState.END)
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
        bool isGuided = play.Manager.getController<InputController>().CurrentState == INPUT_STATE.TUTORIAL;
        if (IsBoardFree(isToolAimed, isGuided) && play.IsPlayersTurn)
            play.PlayMove(app.LooksRandom);
        return true;
    }

    /// <summary>Puts an aimed tool back, as the player does, and waits for popups to go.</summary>
    /// <param name="isGuided">A tutorial shows which cells to touch.</param>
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
