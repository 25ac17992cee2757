namespace Gildbrook.Game.Ingame;

/// <summary>The puzzle's scene: room, board and the panels around it.</summary>
public sealed class IngameScene : Component, ILevelScreens
{
    public const string SceneName = "Ingame";

    /// <summary>Puts the middle of a full board into the middle of the screen.</summary>
    private const float BoardShift = -GameEngineConfig.GAMEBOARD_POSITION_OFFSET_X * GameEngineConfig.TEST_SCALE;

    private readonly LevelScreen _screen;
    private readonly GameEngine _engine;

    private IngameScene(LevelDataByFNW record, int boosterBits, string background)
    {
        var level = new GameLevelData();
        level.ParseTempData(record);
        GameState.Instance.SetLevel(level, boosterBits);
        App app = App.Current;
        app.Screen.View = new View(Vector2.Zero, 360);
        app.Scenes.Add(new Canvas("Room", order: -1) { new Box("Picture", size: (1920, 1440)) { new Image(background) { TakesPointer = false } } });
        _engine = new GameEngine(this);
        app.Scenes.Add(new SceneObject("Engine") { _engine }).LocalPosition = new Vector3(BoardShift, 0, 0);
        _screen = new LevelScreen(static () => { });
        app.Scenes.Add(new Canvas { _screen, this });
    }

    public static void Build(LevelDataByFNW record, int boosterBits = 0, string background = "10011_ingame") =>
        _ = new IngameScene(record, boosterBits, background);

    public void EnableUI(bool isActive) => _screen.EnableButtons(isActive);

    protected override void OnStarted()
    {
        _engine.Init();
        _engine.StartLevel();
    }
}
