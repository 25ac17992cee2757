using Gildbrook.Content;
using Gildbrook.Engine.Sound;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Classic.Tests;

/// <summary>Reads boards drawn as text, from the top row down. Places that are not drawn have no cell.</summary>
internal static class SmallLevel
{
    /// <summary>
    /// Cells are separated by spaces: "1" to "7" are colours, "?" any colour, "." no cell, "_" an empty cell. Anything
    /// else is a level code.
    /// </summary>
    public static LevelData Draw(string rows, string goals = "b1_99", string drops = "b1_10/b2_10/b3_10/b4_10")
    {
        string[][] lines = [.. rows.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        string[] codes = [.. Enumerable.Range(0, SlotPlace.Count).Select(index => CodeAt(SlotPlace.At(index)))];
        int[] columns = [.. Enumerable.Range(0, GameDefine.MAX_COL).Where(column => TopOf(column) >= 0)];
        return new LevelData
        {
            gid = 1,
            move = 20,
            goal_data = goals,
            block_data = string.Join('/', codes),
            general_generator = string.Join('/', columns.Select(column => $"{column}_{TopOf(column)}")),
            drop_rate = string.Join('|', Enumerable.Repeat(drops, GameDefine.MAX_COL)),
        };

        string CodeAt(SlotPlace place)
        {
            int line = lines.Length - 1 - place.Row;
            string sign = line >= 0 && place.Column < lines[line].Length ? lines[line][place.Column] : ".";
            return sign switch
            {
                "." => GameDefine.BLOCK_NONE,
                "_" => "",
                "?" => GameDefine.BLOCK_RANDOM,
                [>= '1' and <= '7'] => $"b{sign}",
                _ => sign,
            };
        }

        int TopOf(int column) =>
            Enumerable.Range(0, GameDefine.MAX_ROW).LastOrDefault(row => CodeAt(new SlotPlace(column, row)) != GameDefine.BLOCK_NONE, -1);
    }

    /// <summary>Makes an app whose <see cref="App.Log"/> counts errors, so that a test can check that there were none.</summary>
    public static App MakeApp(ulong seed = 1, ISpeaker? speaker = null) => new(new AppOptions
    {
        Seed = seed,
        PackageFiles = new DiskFiles(ContentFolder.Path),
        Speaker = speaker ?? new SilentSpeaker(),
    });
}
