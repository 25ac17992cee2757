using nietras.SeparatedValues;

namespace Gildbrook.Tools.Assets;

internal static class Csv
{
    public static List<CsvRow> Read(string file)
    {
        try
        {
            using SepReader reader = Sep.New(',')
                .Reader(static options => options with { Unescape = true, DisableColCountCheck = true })
                .FromFile(file);
            IReadOnlyList<string> columns = reader.Header.ColNames;
            var rows = new List<CsvRow>();
            foreach (SepReader.Row row in reader)
            {
                if (row.ColCount != columns.Count)
                    throw new InvalidDataException(
                        $"{file}:{row.LineNumberFrom}: columns: {row.ColCount} instead of {columns.Count}; "
                        + "texts with commas need quotation marks");

                var cells = new Dictionary<string, string>();
                for (int i = 0; i < columns.Count; i++)
                    cells[columns[i]] = row[i].ToString();
                rows.Add(new CsvRow(file, row.LineNumberFrom, cells));
            }

            return rows;
        }
        catch (ArgumentException exception)
        {
            throw new InvalidDataException($"{file}:1: {exception.Message}", exception);
        }
    }
}
