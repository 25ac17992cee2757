using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>Plays levels without a lobby around them: one that is lost or left starts again, one that is cleared leads to the next.</summary>
public static class LevelTrial
{
    private static readonly AppState<bool> _isRunning = new(static () => false);

    /// <summary>No life is used, no result kept, and tools never run out.</summary>
    public static bool IsRunning => _isRunning.Value;

    public static void Start(LevelDataByFNW level)
    {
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
