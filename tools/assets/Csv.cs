using nietras.SeparatedValues;

namespace Gildbrook.Tools.Assets;

internal static class Csv
{
    public static List<CsvRow> Read(string file)
    {
        try
        {
            using SepReader reader = Sep.New(',').Reader(options => options with { Unescape = true }).FromFile(file);
            var rows = new List<CsvRow>();
            foreach (SepReader.Row row in reader)
            {
                var cells = new Dictionary<string, string>();
                for (int i = 0; i < reader.Header.ColNames.Count; i++)
                    cells[reader.Header.ColNames[i]] = row[i].ToString();
                rows.Add(new CsvRow(file, row.LineNumberFrom, cells));
            }

            return rows;
        }
        catch (InvalidDataException exception)
        {
            throw new InvalidDataException($"{file} can't be read: {exception.Message}", exception);
        }
    }
}
