namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Creates the systems that a level needs.</summary>
public static class BoardSystems
{
    internal static void Build(Board board)
    {
        List<LevelGenerator> generators = board.Level.ParseGenerators();
        if (generators.Count > 0)
            board.Systems.Add(new GeneratorSystem(board, generators));
        List<LevelBelt> belts = board.Level.ParseBelts();
        if (belts.Count > 0)
            board.Systems.Add(new BeltSystem(board, belts));
        List<LevelBarGroup> bars = board.Level.ParseBars();
        if (bars.Count > 0)
            board.Systems.Add(new GoldBarMission(board, bars));
    }
}
