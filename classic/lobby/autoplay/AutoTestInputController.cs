using Gildbrook.Classic.Play;
using Gildbrook.Classic.Screens;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Classic.Lobby.AutoPlay;

/// <summary>Plays the level that it stands in, one move a turn, without any popup. Nothing is paid for it.</summary>
internal sealed class AutoTestInputController : Component, IFrameStep
{
    /// <summary>A board that is longer at it will never rest.</summary>
    private const double LongestRest = 60;

    private readonly BoardPlay _play;
    private int _moves;
    private double _restsBy;
    private string _problem = "";

    private AutoTestInputController(LevelData level, Action<AutoPlayResult> onEnded)
    {
        var screens = new NoBoardScreens(() => onEnded(new AutoPlayResult(level.gid, _play!.IsWon, _moves, _play.Store.moveCount.Value, _problem)));
        _play = new BoardPlay(App.Current, level, screens);
    }

    /// <summary>Puts the level into the current scene.</summary>
    /// <param name="onStopped">The developer has seen enough.</param>
    public static void Build(LevelData level, Action<AutoPlayResult> onEnded, Action onStopped)
    {
        App.Current.Clock.TimeScale = FenLarkGlobalDataStorage.Instance.AutoPlayTimeScale;
        ClassicScene.AddRoom();
        var player = new AutoTestInputController(level, onEnded);
        BoardFrame.Add(BlockBoard.Instance);
        App.Current.Scenes.Add(new Canvas("Display", (int)BoardLayer.Display) { new UIIngameMain(player._play.Store, onStopped), player });
        BackButtonHandler.Instance.StartBackButtonEvent(onStopped);
    }

    void IFrameStep.FrameStep(float seconds)
    {
        if (_play.HasEnded)
            return;

        if (_play.IsPlayersTurn)
            Check();
        else if (_restsBy > 0 && App.Clock.IsReached(_restsBy))
            GiveUp($"doesn't rest: {_play.DescribeHolders()}");
    }

    /// <summary>Makes the next move.</summary>
    private void Check()
    {
        _restsBy = App.Clock.Now + LongestRest;
        if (_play.PlayMove(App.LooksRandom))
            _moves++;
        else
            GiveUp("there is no move");
    }

    private void GiveUp(string problem)
    {
        _problem = problem;
        _play.Manager.LevelFinish(GAME_FINISH_TYPE.QUIT);
    }
}
