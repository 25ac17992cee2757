namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>A spawner's own table of what falls from it.</summary>
public interface IBlockSource
{
    /// <summary>Null when an ordinary block shall come.</summary>
    BlockBase? GenerateBlock();
}
