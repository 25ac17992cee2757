using System.Security.Cryptography;

namespace Gildbrook.Contract.Assets;

/// <summary>128 bits that stand for a file's content, as 32 digits.</summary>
public static class ContentHash
{
    private const int Bytes = 16;

    public static string Of(ReadOnlySpan<byte> content) => Convert.ToHexStringLower(SHA256.HashData(content).AsSpan(0, Bytes));
}
