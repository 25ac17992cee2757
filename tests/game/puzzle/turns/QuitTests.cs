using Gildbrook.Engine;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Puzzle.Turns;

public sealed class QuitTests
{
    [Theory]
    [InlineData(false, E_EngineState.USERTURN, 0)]
    [InlineData(true, E_EngineState.END, 1)]
    public void The_level_waits_for_the_answer_and_ends_once_with_a_yes(bool isYes, E_EngineState next, int quits)
    {
        using var app = new App(new AppOptions());
        var screens = new QuitScreens();
        var play = new LevelPlay(app, TestLevels.Calm(5, 5), screens: screens);
        play.Settle();

        play.Engine.RequestOpenQuitPopup();
        app.Run(1);
        Assert.Equal(E_EngineState.SHOWINGQUITPOPUP, play.Engine.State);
        GameState.Instance.isQuitRequested = isYes;
        screens.Close!();
        app.Run(1);

        Assert.Equal((next, quits), (play.Engine.State, screens.Quits));
    }

    private sealed class QuitScreens : ILevelScreens
    {
        public Action? Close { get; private set; }

        public int Quits { get; private set; }

        public void ShowQuit(Action onClosed) => Close = onClosed;

        public void QuitLevel() => Quits++;

        public void EndFailedLevel() => Quits += 100;
    }
}
