using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gildbrook.Desktop.Drawing;

/// <summary>Makes copies of a page in half, quarter … size, so that pictures drawn small look smooth.</summary>
internal static class SmallerCopies
{
    /// <summary>Returns copies of a page, the largest first. A copy's size is given by how often the page was halved.</summary>
    /// <param name="from">Number of halvings of the largest copy. 0 is the page itself.</param>
    /// <param name="to">The smallest copy has one halving less than this.</param>
    public static byte[][] Make(byte[] pixels, int width, int height, int from, int to)
    {
        byte[][] copies = new byte[to - from][];
        for (int halvings = 0; halvings < to; halvings++)
        {
            if (halvings > 0)
                pixels = Halve(pixels, width, height, out width, out height);
            if (halvings >= from)
                copies[halvings - from] = pixels;
        }

        return copies;
    }

    /// <summary>
    /// PERF: handles two of the four channels at a time. Compiled with full optimisation at once, since it runs only
    /// while players wait.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] Halve(byte[] pixels, int width, int height, out int halfWidth, out int halfHeight)
    {
        const uint channels = 0x00FF00FF;
        const uint half = 0x00020002;
        halfWidth = Math.Max(width / 2, 1);
        halfHeight = Math.Max(height / 2, 1);
        byte[] halved = GC.AllocateUninitializedArray<byte>(halfWidth * halfHeight * 4);
        ReadOnlySpan<uint> source = MemoryMarshal.Cast<byte, uint>(pixels);
        Span<uint> target = MemoryMarshal.Cast<byte, uint>(halved.AsSpan());
        int right = width > 1 ? 1 : 0;
        for (int y = 0; y < halfHeight; y++)
        {
            ReadOnlySpan<uint> upper = source.Slice(2 * y * width, width);
            ReadOnlySpan<uint> lower = height > 1 ? source.Slice(((2 * y) + 1) * width, width) : upper;
            Span<uint> row = target.Slice(y * halfWidth, halfWidth);
            for (int x = 0; x < row.Length; x++)
            {
                uint a = upper[2 * x];
                uint b = upper[(2 * x) + right];
                uint c = lower[2 * x];
                uint d = lower[(2 * x) + right];
                uint even = (a & channels) + (b & channels) + (c & channels) + (d & channels) + half;
                uint odd = ((a >> 8) & channels) + ((b >> 8) & channels) + ((c >> 8) & channels) + ((d >> 8) & channels) + half;
                row[x] = ((even >> 2) & channels) | (((odd >> 2) & channels) << 8);
            }
        }

        return halved;
    }
}
