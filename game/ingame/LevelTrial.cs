using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>Plays levels without the lobby. A lost level starts again, and a won one leads to the next.</summary>
public static class LevelTrial
{
    private static readonly AppState<bool> _isRunning = new(static () => false);
    private static readonly AppState<GoalSlide?> _showGoals = new(static () => null);

    /// <summary>True while a test level is running. It uses no life, has no result, and tools never run out.</summary>
    public static bool IsRunning => _isRunning.Value;

    public static GoalSlide? ShowGoals => _showGoals.Value;

    /// <param name="showGoals">Replaces the game's own way to show the goals at the start.</param>
    public static void Start(LevelDataByFNW level, GoalSlide? showGoals = null)
    {
        _showGoals.Value = showGoals;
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

/// <summary>Shows the goals of a level before it starts.</summary>
/// <param name="onClosed">Starts the level.</param>
public delegate void GoalSlide(IEnumerable<GoalCount> goals, bool isHard, Action onClosed);
