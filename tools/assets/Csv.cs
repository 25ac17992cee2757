using nietras.SeparatedValues;

namespace Gildbrook.Tools.Assets;

internal static class Csv
{
    /// <summary>The rows of a table as columns by name.</summary>
    public static List<Dictionary<string, string>> Read(string file)
    {
        using SepReader reader = Sep.New(',').Reader(options => options with { Unescape = true }).FromFile(file);
        var rows = new List<Dictionary<string, string>>();
        foreach (SepReader.Row row in reader)
        {
            var cells = new Dictionary<string, string>();
            for (int i = 0; i < reader.Header.ColNames.Count; i++)
                cells[reader.Header.ColNames[i]] = row[i].ToString();
            rows.Add(cells);
        }

        return rows;
    }
}
