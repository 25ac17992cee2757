using Gildbrook.Classic.Play;
using Gildbrook.Classic.Screens;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Classic.Lobby.AutoPlay;

/// <summary>
/// Plays the current level automatically, without popups or rewards. In each turn it makes one of the best moves, as a hint
/// would show it.
/// </summary>
internal sealed class AutoTestInputController : Component, IFrameStep
{
    /// <summary>Max seconds until the board must be at rest. After that, the level is given up.</summary>
    private const double MaxSecondsToRest = 60;

    private readonly BoardPlay _play;
    private readonly MoveFinder _finder;
    private int _moves;
    private double _restDeadline;
    private string _problem = "";

    private AutoTestInputController(LevelData level, Action<AutoPlayResult> onEnded)
    {
        var screens = new NoBoardScreens(
            () => onEnded(new AutoPlayResult(level.gid, _play!.IsWon, _moves, _play.Store.moveCount.Value, _problem)));
        _play = new BoardPlay(App.Current, level, screens);
        _finder = new MoveFinder();
    }

    /// <summary>Builds the level in the current scene.</summary>
    /// <param name="onStopped">Called when the developer stops auto play.</param>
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
        else if (_restDeadline > 0 && App.Clock.IsReached(_restDeadline))
            GiveUp($"the board doesn't come to rest: {_play.DescribeHolders()}");
    }

    private void Check()
    {
        _restDeadline = App.Clock.Now + MaxSecondsToRest;
        if (ChooseMove() is { } move && _play.Swap(move.First, move.Second))
            _moves++;
        else
            GiveUp("no move is possible");
    }

    /// <summary>Keeps a UFO until it can be combined with another special, unless no other move is possible.</summary>
    private PossibleMove? ChooseMove()
    {
        IReadOnlyList<PossibleMove> moves = _finder.FindAll();
        PossibleMove[] others = [.. moves.Where(static move => move.Kind != MoveKind.MIX || IsPairOfSpecials(move))];
        return MoveFinder.ChooseBest(others.Length > 0 ? others : moves, App.LooksRandom);
    }

    private static bool IsPairOfSpecials(PossibleMove move) => move.First.getBlock() is SpecialBlock && move.Second.getBlock() is SpecialBlock;

    private void GiveUp(string problem)
    {
        _problem = problem;
        _play.Manager.LevelFinish(GAME_FINISH_TYPE.QUIT);
    }
}
