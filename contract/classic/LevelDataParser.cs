using System.Globalization;
using Gildbrook.Contract.Levels;

namespace Gildbrook.Contract.Classic;

/// <summary>Reads the drops and goals of a level.</summary>
public sealed class LevelDataParser
{
    private readonly LevelTables _tables = new();

    private LevelDataParser()
    {
    }

    /// <param name="goalCodeTable">Alternative names of goals.</param>
    /// <exception cref="LevelFormatException">A count or weight is not a number.</exception>
    public static LevelTables Parse(LevelData levelData, BlockCodeTable? goalCodeTable = null)
    {
        var parser = new LevelDataParser();
        parser.ParseDefaultDropBlocks(levelData.drop_block_data);
        parser.ParseDropRate(levelData.drop_rate);
        parser.ParseGoalDatas(levelData.goal_data, goalCodeTable);
        parser._tables.bringDownMaxCount = levelData.bringdown_max_count;
        return parser._tables;
    }

    /// <summary>Whether the code is furniture, with or without its size.</summary>
    public static bool CheckSofa(string code) => code.Length > 3 && code.StartsWith("tsf", StringComparison.Ordinal);

    /// <summary>Parses "b1_20" or, with a code of two parts, "R0_b3_5". Returns null for an entry without a number.</summary>
    private static (string Code, int Number)? ReadEntry(string entry)
    {
        string[] parts = entry.Split('_');
        if (parts.Length < 2 || parts[1].Length == 0)
            return null;

        string number = parts.Length == 2 ? parts[1] : parts[2];
        return int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int value)
            ? (parts.Length == 2 ? parts[0] : $"{parts[0]}_{parts[1]}", value)
            : throw new LevelFormatException($"\"{entry}\" needs a whole number at its end");
    }

    private void ParseDefaultDropBlocks(string text)
    {
        string[] columns = text.Split('_');
        for (int column = 0; column < columns.Length; column++)
        {
            string[] codes = [.. columns[column].Split('/').Where(static code => code is not ("" or GameDefine.BLOCK_RANDOM))];
            if (codes.Length > 0)
                _tables.dicDefaultDropBlocks[column] = [.. codes];
        }
    }

    private void ParseDropRate(string text)
    {
        string[] columns = text.Split('|');
        for (int column = 0; column < columns.Length; column++)
        {
            List<BlockCodeAndCount> rates = _tables.dicDropRate[column] = [];
            foreach (string entry in columns[column].Split('/'))
            {
                if (ReadEntry(entry) is not var (code, weight))
                    continue;

                rates.Add(new BlockCodeAndCount(code, weight));
                AddRate(new BlockCodeAndCount(code, weight));
            }
        }
    }

    private void AddRate(BlockCodeAndCount rate)
    {
        if (GameDefine.IsGeneralBlockCode(rate.code))
        {
            _tables.allGeneralBlockCodeAndCount.Add(rate);
            _tables.dropGeneralBlockTotalPercent += rate.percentage;
        }

        if (!_tables.allDropBlocks.Contains(rate.code))
            _tables.allDropBlocks.Add(rate.code);
        if (!_tables.allDropBlockCodeAndCount.Contains(rate))
            _tables.allDropBlockCodeAndCount.Add(rate);
        _tables.dropBlockTotalPercent += rate.percentage;
    }

    /// <summary>Reads the goals up to the first empty entry.</summary>
    private void ParseGoalDatas(string text, BlockCodeTable? goalCodeTable)
    {
        foreach (string entry in text.Split('/').TakeWhile(static entry => entry.Length > 0))
        {
            if (ReadEntry(entry) is not var (code, count))
                continue;

            if (goalCodeTable?.GetDefaultCode(code) is { Length: > 0 } other)
                code = other;
            _tables.goalBlocks[CheckSofa(code) ? $"{code[..4]}g" : code] = count;
        }
    }
}
