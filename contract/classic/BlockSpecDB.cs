namespace Gildbrook.Contract.Classic;

public sealed class BlockSpecDB
{
    private readonly Dictionary<string, BlockSpec> _specs;

    /// <exception cref="ArgumentException">Two specs have the same code.</exception>
    public BlockSpecDB(IEnumerable<BlockSpec> specs) => _specs = specs.ToDictionary(static spec => spec.code);

    /// <param name="json">The table "blockSpec".</param>
    public static BlockSpecDB Read(string json) => new(ClassicTable.Read<List<BlockSpec>>(json));

    public BlockSpec? getBlockSpec(string code) => _specs.GetValueOrDefault(code);
}
