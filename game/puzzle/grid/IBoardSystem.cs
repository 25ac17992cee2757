namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>An optional part of a board: belts, spouts or gold bars.</summary>
public interface IBoardSystem
{
    /// <summary>Called once after each move, when the board is at rest.</summary>
    void Run()
    {
    }

    void Destroy();
}
