using System.Globalization;

namespace Gildbrook.Contract.Levels;

/// <summary>
/// A level read from its record. Its strings are parsed on demand. Run <see cref="Checks.LevelChecker"/> first, since an
/// invalid string throws a <see cref="LevelFormatException"/>.
/// </summary>
public sealed class GameLevelData
{
    private const int Colors = 6;

    public int gid;
    public int move;
    public int difficulty;
    public int items;
    public int boosters;
    public int powerup;

    /// <summary>The weight of each colour among new blocks, for the colours 1 to 6.</summary>
    public int[] drop_data = [10, 10, 10, 10, 10, 10];

    /// <summary>For each colour, the sum of the weights up to and including it.</summary>
    public int[] drop_cumulative = [10, 20, 30, 40, 50, 60];
    public int droptotal = 60;

    /// <summary>Colours of new blocks in ascending order.</summary>
    public List<int> drop_colors = [];
    public int bringdown_max;
    public int bringdown_prob;
    public string board_rawdata = "";
    public string clear_rawcondition = "";
    public string system_rawdata = "";
    public string mission_rawdata = "";

    public static GameLevelData Read(LevelDataByFNW record)
    {
        var level = new GameLevelData();
        level.ParseTempData(record);
        return level;
    }

    public void ParseTempData(LevelDataByFNW record)
    {
        gid = record.gid;
        move = record.move_cnt;
        difficulty = record.difficulty;
        items = record.items;
        boosters = record.boosters;
        powerup = record.powerup;
        board_rawdata = record.board_data;
        clear_rawcondition = record.clear_condition;
        system_rawdata = record.system_data;
        mission_rawdata = record.mission_data;
        ParseDrops(record.drop_data);
    }

    /// <summary>Whether the bit with index <paramref name="order"/> is set in the allowed tools.</summary>
    public bool hasIngameItemPermission(int order) => (items & (1 << order)) != 0;

    /// <summary>Returns all cells, column by column from the left, each from top to bottom.</summary>
    public BoardCellData[] ParseCells()
    {
        ReadOnlySpan<char> tokens = board_rawdata;
        if (tokens.IndexOf('^') is >= 0 and int end)
            tokens = tokens[..end];
        if (tokens.Count('-') + 1 is int given && given < BoardPlace.Columns * BoardPlace.Rows)
            throw new LevelFormatException($"{given} cells instead of {BoardPlace.Columns * BoardPlace.Rows}");

        var cells = new BoardCellData[BoardPlace.Columns * BoardPlace.Rows];
        int count = 0;
        foreach (Range token in tokens.Split('-'))
        {
            if (count == cells.Length)
                break;
            cells[count++] = ParseCell(tokens[token]);
        }

        return cells;
    }

    /// <summary>
    /// Returns the presets in the order of the string. A later one for the same column replaces an earlier one.
    /// </summary>
    public List<LevelPreset> ParsePresets()
    {
        string[] sections = board_rawdata.Split('^');
        if (sections.Length != 2 || sections[1].Length == 0)
            return [];

        return [.. sections[1].Split(',').Select(static entry =>
        {
            (string column, string blocks) = Cut(entry, ':');
            int number = Number(column);
            if (number is < 0 or >= BoardPlace.Columns)
                throw new LevelFormatException($"there is no column {column}");
            return new LevelPreset(
                number, [.. blocks.Split('-').Where(static token => token != "O").Select(static token => ParseCell(token))]);
        })];
    }

    /// <summary>Reads the goals. Everything after a second ':' is ignored.</summary>
    public List<LevelGoal> ParseGoals()
    {
        if (clear_rawcondition.Length == 0)
            return [];

        return [.. clear_rawcondition.Split('-').Select(static piece =>
        {
            (string item, string count) = Cut(piece, ':');
            (char category, char kind, GameBoardObjectParameter parameter) = BoardCellData.ParseObject(item);
            return new LevelGoal(category, KindOf(category, kind), parameter.C, Number(count.Split(':')[0]));
        })];
    }

    public List<LevelBelt> ParseBelts() => [.. Section(system_rawdata, "B").Select(static entry =>
    {
        (string start, string path) = Cut(entry, ':');
        return new LevelBelt(BoardPlace.Parse(start), path);
    })];

    public List<LevelGenerator> ParseGenerators() => [.. Section(system_rawdata, "G").Select(static entry =>
    {
        string[] pieces = entry.Split(':');
        return new LevelGenerator(BoardPlace.Parse(pieces[0]), [.. pieces[1..].Select(ParseChoice)]);
    })];

    public List<LevelBarGroup> ParseBars() => [.. Section(mission_rawdata, "C").Select(static entry =>
    {
        string[] pieces = entry.Split(':');
        if (pieces.Length != 3)
            throw new LevelFormatException($"\"{entry}\" is no group of bars");
        return new LevelBarGroup([.. pieces[0].Split(',').Select(BoardPlace.Parse)], Number(pieces[1]), Number(pieces[2]));
    })];

    private static GeneratorChoice ParseChoice(string text)
    {
        string[] pieces = text.Split(',');
        if (pieces.Length != 3)
            throw new LevelFormatException($"\"{text}\" is no choice of a spawner");
        (char category, char kind, GameBoardObjectParameter parameter) = BoardCellData.ParseObject(pieces[0]);
        return new GeneratorChoice(category, kind, parameter, Number(pieces[1]), Number(pieces[2]));
    }

    private static BoardCellData ParseCell(ReadOnlySpan<char> token)
    {
        var cell = new BoardCellData();
        cell.ParseData(token);
        return cell;
    }

    private static int KindOf(char category, char kind) => category switch
    {
        'T' => (int)BoardCellData.ConvertServerTokenToClientEnumForTile(kind),
        'Y' => (int)BoardCellData.ConvertServerTokenToClientEnumForTileLayered(kind),
        'B' => (int)BoardCellData.ConvertServerTokenToClientEnumForBlock(kind),
        'L' => (int)BoardCellData.ConvertServerTokenToClientEnumForBlockLayered(kind),
        'M' => (int)BoardCellData.ConvertServerTokenToClientEnumForETC(kind),
        _ => 0,
    };

    /// <summary>Returns the entries of a key in "B=…^G=…". Unknown keys are ignored.</summary>
    private static string[] Section(string text, string key) =>
        text.Split('^').FirstOrDefault(entry => entry.Split('=')[0] == key) is { } found ? Cut(found, '=').After.Split('-') : [];

    private static (string Before, string After) Cut(string text, char at)
    {
        int place = text.IndexOf(at);
        return place >= 0 ? (text[..place], text[(place + 1)..]) : throw new LevelFormatException($"\"{text}\" lacks a '{at}'");
    }

    private static int Number(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new LevelFormatException($"\"{text}\" is no number");

    private void ParseDrops(string text)
    {
        string[] fields = text.Split(',');
        if (fields.Length < Colors)
            throw new LevelFormatException($"{fields.Length} colour weights instead of {Colors}");

        droptotal = 0;
        drop_colors = [];
        for (int i = 0; i < Colors; i++)
        {
            drop_data[i] = Number(fields[i]);
            droptotal += drop_data[i];
            drop_cumulative[i] = droptotal;
            if (drop_data[i] > 0)
                drop_colors.Add(i + 1);
        }

        if (fields.Length < Colors + 2)
            return;

        bringdown_max = Number(fields[6]);
        bringdown_prob = Number(fields[7]);
    }
}
