using System.Security.Cryptography;

namespace Gildbrook.Contract.Assets;

/// <summary>Identifies a file's content by a 128-bit hash, written as 32 hexadecimal digits.</summary>
public static class ContentHash
{
    private const int Bytes = 16;

    public static string Of(ReadOnlySpan<byte> content) => Convert.ToHexStringLower(SHA256.HashData(content).AsSpan(0, Bytes));
}
