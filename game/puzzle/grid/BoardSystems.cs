namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Builds the systems that a level asks for.</summary>
public static class BoardSystems
{
    /// <summary>A system of the level that does not exist yet.</summary>
    public static string? FindMissing(GameLevelData level) =>
        level.ParseBelts().Count > 0 ? "belts" : level.ParseGenerators().Count > 0 ? "spouts" : null;

    internal static void Build(Board board)
    {
        List<LevelBarGroup> bars = board.Level.ParseBars();
        if (bars.Count > 0)
            board.Systems.Add(new GoldBarMission(board, bars));
    }
}
