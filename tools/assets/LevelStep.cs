using System.Text;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Levels.Checks;
using Gildbrook.Contract.Levels.Text;

namespace Gildbrook.Tools.Assets;

/// <summary>Compiles all levels into one file of records and refuses any that the checker has something to say about.</summary>
internal static class LevelStep
{
    public static void Run(string source, string output)
    {
        string folder = Path.Combine(source, "levels");
        LevelLegend legend = LevelLegend.Read(File.ReadAllText(Path.Combine(folder, "legend.txt")));
        var records = new List<LevelDataByFNW>();
        var faults = new List<string>();
        foreach (string file in Directory.EnumerateFiles(folder, "*.level").Order(StringComparer.Ordinal))
        {
            var level = new LevelSource(file, File.ReadAllText(file), legend);
            LevelDataByFNW? record = LevelCompiler.Compile(level);
            faults.AddRange(level.Faults.Select(static fault => fault.ToString()));
            if (record is null)
                continue;

            faults.AddRange(LevelChecker.Check(record).Select(problem => $"{file}: {problem}"));
            records.Add(record);
        }

        if (faults.Count > 0)
            throw new InvalidDataException(string.Join('\n', faults));

        Directory.CreateDirectory(Path.Combine(output, "levels"));
        string lines = string.Join(",\n", records.OrderBy(static record => record.gid).Select(RecordJson.Write));
        File.WriteAllText(Path.Combine(output, "levels", "levels.json"), $"[\n{lines}\n]\n", new UTF8Encoding(false));
    }
}
