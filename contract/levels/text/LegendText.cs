namespace Gildbrook.Contract.Levels.Text;

/// <summary>Reads legend files. Each section begins with its name on a separate line, and "#" starts a comment.</summary>
internal static class LegendText
{
    /// <summary>
    /// Returns the entries with their sections. "W1-5 BI.L*" becomes five entries, from W1 with BI.L1 to W5 with BI.L5.
    /// </summary>
    public static IEnumerable<(string Section, string[] Words)> Read(string text)
    {
        string section = "";
        foreach (string line in text.Split('\n'))
        {
            string[] words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || line.StartsWith('#'))
                continue;

            if (words.Length == 1)
            {
                section = words[0];
            }
            else if (words[0] is [.. var start, >= '0' and <= '9' and var first, '-', >= '0' and <= '9' and var last])
            {
                for (char digit = first; digit <= last; digit++)
                    yield return (section, [$"{start}{digit}", words[1].Replace('*', digit), .. words[2..]]);
            }
            else
            {
                yield return (section, words);
            }
        }
    }
}
