namespace Gildbrook.Classic.Play;

/// <summary>A level played by code. Time passes only when it is told to.</summary>
public sealed class BoardPlay
{
    private readonly App _app;

    /// <param name="app">Its package files hold the tables of pieces.</param>
    /// <exception cref="Contract.Levels.LevelFormatException">The record can't be read.</exception>
    public BoardPlay(App app, LevelData level, IBoardScreens? screens = null)
    {
        _app = app;
        Manager = LevelScene.Add(screens ?? new NoBoardScreens(), new Vector2(Screen.Width, Screen.Height) / 2);
        Manager.levelStart(level);
    }

    public GameManager Manager { get; }

    public MapDataManager Map => MapDataManager.Instance;

    public TileSlot SlotAt(int col, int row) => Map.getTileSlot(col, row) ?? throw new ArgumentOutOfRangeException(nameof(col), $"{col}_{row} lies off the board.");

    public void Run(double seconds)
    {
        for (double end = _app.Clock.Now + seconds; !_app.Clock.IsReached(end);)
            _app.Advance(_app.Clock.TickLength / _app.Clock.TimeScale);
    }
}
