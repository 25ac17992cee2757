namespace Gildbrook.Contract.Classic;

/// <param name="percentage">The weight of the code among its neighbours.</param>
public readonly record struct BlockCodeAndCount(string code, int percentage);

/// <summary>What a level's new blocks are drawn from, and what it asks for.</summary>
public sealed class LevelTables
{
    /// <summary>The fixed first blocks of a column.</summary>
    public Dictionary<int, List<string>> dicDefaultDropBlocks { get; } = [];

    /// <summary>The weights of a column, in the order of the level.</summary>
    public Dictionary<int, List<BlockCodeAndCount>> dicDropRate { get; } = [];

    /// <summary>The entries of ordinary blocks of all columns, repeats included.</summary>
    public List<BlockCodeAndCount> allGeneralBlockCodeAndCount { get; } = [];

    public int dropGeneralBlockTotalPercent { get; internal set; }

    /// <summary>Each code once.</summary>
    public List<string> allDropBlocks { get; } = [];

    /// <summary>Each pair of code and weight once.</summary>
    public List<BlockCodeAndCount> allDropBlockCodeAndCount { get; } = [];

    /// <summary>Of all entries, repeats included.</summary>
    public int dropBlockTotalPercent { get; internal set; }

    /// <summary>How many pieces of a goal code to collect, in the order of the level.</summary>
    public Dictionary<string, int> goalBlocks { get; } = [];

    public int bringDownMaxCount { get; internal set; }
}
