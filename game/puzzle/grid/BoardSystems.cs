namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Builds the systems that a level asks for.</summary>
public static class BoardSystems
{
    /// <summary>A system of the level that does not exist yet.</summary>
    public static string? FindMissing(GameLevelData level) =>
        level.ParseBelts().Count > 0 ? "belts" : level.ParseGenerators().Count > 0 ? "spouts" : level.ParseBars().Count > 0 ? "gold bars" : null;

    internal static void Build(Board board)
    {
    }
}
