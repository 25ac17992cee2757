using Gildbrook.Classic.Screens;
using Gildbrook.Contract.Levels;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Time;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Classic.Tests;

public sealed class SceneTests
{
    [Fact]
    public void A_level_takes_the_live_boards_place_and_leaves_no_trace()
    {
        using App app = SmallLevel.MakeApp();
        app.Scenes.Register(nameof(EnumSceneNames._2_Lobby), static () => { });
        app.Scenes.Add(new SceneObject("Services") { new SceneController() }).Keep();
        ClassicScene.Open(SmallLevel.Draw("""
            1 1 2 1
            3 4 5 6
            """, goals: "b1_3"), EnumSceneNames._2_Lobby);
        Run(app, 5);
        Assert.Equal(1.2, app.Clock.TimeScale);

        GameManager.Instance.getController<InputController>().Swap(MapDataManager.Instance.getTileSlot(2, 1)!, MapDataManager.Instance.getTileSlot(3, 1)!);
        Run(app, 5);
        Assert.Equal(IN_GAME_STATE.ENDING, GameManager.Instance.currentState);

        GameManager.Instance.LevelFinish(GAME_FINISH_TYPE.DEFAULT);
        Run(app, 1);
        Assert.Equal(nameof(EnumSceneNames._2_Lobby), app.Scenes.Current.Name);
        Assert.Equal((1, Clock.DefaultTickLength), (app.Clock.TimeScale, app.Clock.TickLength));

        LevelDataByFNW live = LevelCatalogue.Find(app.Options.PackageFiles, 1)!;
        FenLarkGlobalDataStorage.Instance.loadLevelDataFNW = live;
        SceneController.SwitchScene(EnumSceneNames.Ingame);
        Run(app, 1);
        Assert.NotNull(app.Scenes.Find<GameEngine>());
        Assert.Equal(0, app.Log.ErrorCount);
    }

    private static void Run(App app, double seconds)
    {
        for (double passed = 0; passed < seconds; passed += 0.02)
            app.Advance(0.02);
    }
}
