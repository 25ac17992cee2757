namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Belts, spouts and gold bars: parts of a board that a level may have.</summary>
public interface IBoardSystem
{
    /// <summary>Once after each move, when the board has come to rest.</summary>
    void Run()
    {
    }

    void Destroy();
}
