namespace Gildbrook.Contract.Classic;

/// <param name="Blocks">Maps codes of levels to codes of block specs.</param>
/// <param name="Goals">Maps goals of levels to goal codes.</param>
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
