namespace Gildbrook.Contract.Classic;

/// <param name="Blocks">Level code to spec code.</param>
/// <param name="Goals">Level goal to goal code.</param>
public sealed record ClassicCodeTables(BlockCodeTable Blocks, BlockCodeTable Goals)
{
    private sealed record Stored(Dictionary<string, string> blockDefaultCodeTable, Dictionary<string, string> goalCodeTable);

    /// <param name="json">The table "blockCodeTable".</param>
    public static ClassicCodeTables Read(string json)
    {
        Stored stored = ClassicTable.Read<Stored>(json);
        return new ClassicCodeTables(new BlockCodeTable(stored.blockDefaultCodeTable), new BlockCodeTable(stored.goalCodeTable));
    }
}
