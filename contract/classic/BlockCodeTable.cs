namespace Gildbrook.Contract.Classic;

/// <summary>Other names of pieces: a code as levels write it, and the code it stands for.</summary>
public sealed class BlockCodeTable(IReadOnlyDictionary<string, string> codeTable)
{
    /// <summary>Empty when the code has no other name.</summary>
    public string GetDefaultCode(string code) => codeTable.GetValueOrDefault(code, "");
}
