using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>Plays levels without the lobby. A lost level starts again, and a won one leads to the next.</summary>
public static class LevelTrial
{
    private static readonly AppState<bool> _isRunning = new(static () => false);
    private static readonly AppState<StartSlide> _slide = new(static () => StartSlide.Usual);

    /// <summary>True while a test level is running. It uses no life, has no result, and tools never run out.</summary>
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

/// <summary>Variants of showing the goals at the start of a level.</summary>
public enum StartSlide
{
    Usual,

    /// <summary>Shows the goals and offers a booster for an ad.</summary>
    WithBooster,

    /// <summary>Shows the goals between the hosts, as a part of the level's scene.</summary>
    BetweenHosts,
}
