using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>Plays levels without a lobby around them: one that is lost or left starts again, one that is cleared leads to the next.</summary>
public static class LevelTrial
{
    private static readonly AppState<bool> _isRunning = new(static () => false);
    private static readonly AppState<StartSlide> _slide = new(static () => StartSlide.Usual);

    /// <summary>No life is used, no result kept, and tools never run out.</summary>
    public static bool IsRunning => _isRunning.Value;

    public static StartSlide Slide => _slide.Value;

    public static void Start(LevelDataByFNW level, StartSlide slide = StartSlide.Usual)
    {
        _slide.Value = slide;
        App app = App.Current;
        _isRunning.Value = true;
        FenLarkGlobalDataStorage.Instance.loadLevelDataFNW = level;
        app.Scenes.Register(nameof(EnumSceneNames.Ingame), IngameScene.Build);
        app.Scenes.Register(nameof(EnumSceneNames._2_Lobby), static () => SceneController.ReloadScene(EnumSceneNames.Ingame));
        if (!SceneController.IsActivated)
            SceneObject.Spawn("SceneController").Add(new SceneController()).Object.Keep();
        SceneController.SwitchScene(EnumSceneNames.Ingame);
    }
}

/// <summary>How a level shows its goals before it begins.</summary>
public enum StartSlide
{
    Usual,

    /// <summary>With a booster for an ad.</summary>
    WithBooster,

    /// <summary>Between the hosts, in the level's own scene.</summary>
    BetweenHosts,
}
