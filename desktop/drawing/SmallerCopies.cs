namespace Gildbrook.Desktop.Drawing;

/// <summary>Copies of a page at half, quarter … size, so that pictures drawn small stay smooth.</summary>
internal static class SmallerCopies
{
    /// <summary>Those halved at least so often and less than so often, the largest first.</summary>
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

    private static byte[] Halve(byte[] pixels, int width, int height, out int halfWidth, out int halfHeight)
    {
        halfWidth = Math.Max(width / 2, 1);
        halfHeight = Math.Max(height / 2, 1);
        byte[] half = new byte[halfWidth * halfHeight * 4];
        int right = width > 1 ? 4 : 0;
        int below = height > 1 ? width * 4 : 0;
        for (int y = 0; y < halfHeight; y++)
        {
            int source = Math.Min(2 * y, height - 1) * width * 4;
            int target = y * halfWidth * 4;
            for (int x = 0; x < halfWidth; x++, source += 8, target += 4)
            {
                for (int channel = 0; channel < 4; channel++)
                {
                    int sum = pixels[source + channel] + pixels[source + right + channel]
                        + pixels[source + below + channel] + pixels[source + right + below + channel];
                    half[target + channel] = (byte)((sum + 2) / 4);
                }
            }
        }

        return half;
    }
}
