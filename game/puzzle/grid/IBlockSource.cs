namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Creates the blocks of a spawner with its own table.</summary>
public interface IBlockSource
{
    /// <summary>Returns null when an ordinary block should be created.</summary>
    BlockBase? GenerateBlock();
}
