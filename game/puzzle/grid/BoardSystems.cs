namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Builds the systems that a level asks for.</summary>
internal static class BoardSystems
{
    public static void Build(Board board)
    {
    }
}
