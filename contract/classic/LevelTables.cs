namespace Gildbrook.Contract.Classic;

/// <param name="percentage">Weight of the code relative to the others in its list.</param>
public readonly record struct BlockCodeAndCount(string code, int percentage);

/// <summary>The goals of a level, and the blocks that enter during play.</summary>
public sealed class LevelTables
{
    /// <summary>The first blocks of each column, which are fixed.</summary>
    public Dictionary<int, List<string>> dicDefaultDropBlocks { get; } = [];

    /// <summary>The weights of new blocks for each column, in the order of the level.</summary>
    public Dictionary<int, List<BlockCodeAndCount>> dicDropRate { get; } = [];

    /// <summary>All entries for ordinary blocks, over all columns and with repetitions.</summary>
    public List<BlockCodeAndCount> allGeneralBlockCodeAndCount { get; } = [];

    public int dropGeneralBlockTotalPercent { get; internal set; }

    /// <summary>All codes of new blocks, without repetitions.</summary>
    public List<string> allDropBlocks { get; } = [];

    /// <summary>All pairs of code and weight, without repetitions.</summary>
    public List<BlockCodeAndCount> allDropBlockCodeAndCount { get; } = [];

    /// <summary>Sum of the weights of all entries, with repetitions.</summary>
    public int dropBlockTotalPercent { get; internal set; }

    /// <summary>Number of pieces to collect for each goal code, in the order of the level.</summary>
    public Dictionary<string, int> goalBlocks { get; } = [];

    public int bringDownMaxCount { get; internal set; }
}
