using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>Finds errors that the renderer would draw wrongly without a message.</summary>
internal static partial class SvgSource
{
    /// <summary>Checks the file and returns the picture's canvas, in units.</summary>
    public static SKRect Check(string file)
    {
        string text = File.ReadAllText(file);
        CheckReferences(file, text);
        return ReadCanvas(file, text);
    }

    private static void CheckReferences(string file, string text)
    {
        HashSet<string> names = [.. Names(Identifier(), text)];
        string? missing = Names(Reference(), text).FirstOrDefault(name => !names.Contains(name));
        if (missing is not null)
            throw new InvalidDataException($"{file} refers to \"{missing}\", which it does not contain.");

        // For a second shape of the same size, the renderer would repeat the result of the first one.
        string? shared = Names(Filter(), text).GroupBy(static name => name).FirstOrDefault(static uses => uses.Count() > 1)?.Key;
        if (shared is not null)
            throw new InvalidDataException($"{file} uses filter \"{shared}\" for several shapes; give each its own.");
    }

    private static SKRect ReadCanvas(string file, string text)
    {
        string[] parts = ViewBox().Match(text).Groups[1].Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        float[] numbers = new float[4];
        bool isRead = parts.Length == numbers.Length;
        for (int i = 0; isRead && i < numbers.Length; i++)
            isRead = float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]);
        return isRead && numbers[2] > 0 && numbers[3] > 0
            ? SKRect.Create(numbers[0], numbers[1], numbers[2], numbers[3])
            : throw new InvalidDataException($"{file} has no viewBox of four numbers.");
    }

    private static IEnumerable<string> Names(Regex regex, string text) =>
        regex.Matches(text).Select(static match => match.Groups[1].Value);

    [GeneratedRegex("""viewBox\s*=\s*"([^"]+)"\s*""")]
    private static partial Regex ViewBox();

    [GeneratedRegex("""\sid="([^"]+)"\s*""")]
    private static partial Regex Identifier();

    [GeneratedRegex("""(?:url\(|href=")#([^")]+)""")]
    private static partial Regex Reference();

    [GeneratedRegex("""filter="url\(#([^)]+)""")]
    private static partial Regex Filter();
}
