namespace Gildbrook.Contract.Classic;

/// <summary>Maps alternative codes of pieces, as levels may write them, to the actual codes.</summary>
public sealed class BlockCodeTable(IReadOnlyDictionary<string, string> codeTable)
{
    /// <summary>Returns the actual code, or an empty text when the code has no entry.</summary>
    public string GetDefaultCode(string code) => codeTable.GetValueOrDefault(code, "");
}
