using System.Globalization;
using System.Text.RegularExpressions;

namespace Gildbrook.Contract.Classic.Text;

/// <summary>Converts the source text of a level to the record that the level query returns.</summary>
public sealed partial class ClassicCompiler
{
    private const string UsualWeight = "10";

    /// <summary>Names of the modes, in the order of their numbers.</summary>
    private static readonly string[] _modes = ["collect", "flamingos", "furniture", "paint"];

    private readonly ClassicSource _source;

    private ClassicCompiler(ClassicSource source) => _source = source;

    /// <summary>Returns null when the source text has faults. They are added to <see cref="Levels.Text.LevelText.Faults"/>.</summary>
    public static LevelData? Compile(ClassicSource source)
    {
        if (source.Faults.Count > 0)
            return null;

        LevelData record = new ClassicCompiler(source).Compile();
        return source.Faults.Count == 0 ? record : null;
    }

    private static string Write(PlacedPiece piece) => $"{piece.Place.Column}_{piece.Place.Row}_{piece.Code}";

    private LevelData Compile()
    {
        List<PlacedPiece> covers = Pick(static cell => cell.Cover);
        List<PlacedPiece> furniture = [.. _source.Furniture.Select(item => PlaceFurniture(item.Key, item.Value))];
        ILookup<bool, PlacedPiece> floor = _source.Floor.ToLookup(
            static piece => piece.Code.StartsWith(GameDefine.TILE_HIDE_COVER_CODE, StringComparison.Ordinal));
        int difficulty = _source.ReadDifficulty();
        SlotPlace[] tops = [.. Enumerable.Range(0, SlotPlace.Count).Where(i => _source.Cells[i].IsOnBoard).Select(SlotPlace.At)
            .GroupBy(static place => place.Column).Select(static column => column.Last())];
        return new LevelData
        {
            gid = _source.Number,
            game_mode = _source.Choose("mode", _modes),
            move = _source.ReadNumber("moves"),
            difficulty = difficulty,
            isHardLevel = difficulty == 0,
            bringdown_max_count = _source.Header.ContainsKey("flamingos") ? _source.ReadNumber("flamingos") : 0,
            tile = string.Join('/', Pick(static cell => cell.Tile).Concat(floor[false]).Concat(furniture).Select(Write)),
            tile_cover_data = string.Join('/', floor[true].Select(Write)),
            block_data = string.Join('/', _source.Cells.Select(static cell => cell.Block)),
            block_cover_data = string.Join('/', covers.Select(Write)),
            general_generator = string.Join('/', tops.Select(static place => $"{place.Column}_{place.Row}")),
            drop_rate = WriteRates([.. tops.Select(static place => place.Column)]),
            drop_block_data = _source.First.Count == 0 ? "" : string.Join('_', Enumerable.Range(0, GameDefine.MAX_COL)
                .Select(column => string.Join('/', _source.First.GetValueOrDefault(column, [])))),
            goal_data = string.Join('/', _source.Header["goals"].Split(", ").Select(goal => WriteGoal(goal, furniture))),
        };
    }

    private List<PlacedPiece> Pick(Func<ClassicCell, string?> choose) => [.. _source.Cells
        .Select((cell, i) => new PlacedPiece(SlotPlace.At(i), choose(cell) ?? "")).Where(static piece => piece.Code.Length > 0)];

    /// <summary>
    /// Returns a piece of furniture: an armchair for a square area, a sofa for one twice as long. The cells are sorted
    /// by column.
    /// </summary>
    private PlacedPiece PlaceFurniture(char name, List<SlotPlace> cells)
    {
        (SlotPlace first, SlotPlace last) = (cells[0], cells[^1]);
        (int width, int height) = (last.Column - first.Column + 1, last.Row - first.Row + 1);
        if (width * height != cells.Count || (width != height && width != 2 * height))
            _source.Fault($"furniture {name} is neither square nor twice as wide as high", first, "floor");
        string code = width == height ? GameDefine.TILE_HIDE_SOFA_CODE1 : GameDefine.TILE_HIDE_SOFA_CODE2;
        return new PlacedPiece(first with { Row = last.Row }, $"{code}x{width}{height}");
    }

    private string WriteRates(HashSet<int> columns)
    {
        var rates = new List<string>();
        foreach (string color in _source.Header["colours"].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (_source.Legend.Goals.TryGetValue(color, out string? code) && GameDefine.IsGeneralBlockCode(code))
                rates.Add($"{code}_{UsualWeight}");
            else if (rates.Count > 0 && int.TryParse(color, NumberStyles.None, CultureInfo.InvariantCulture, out int weight))
                rates[^1] = $"{rates[^1].Split('_')[0]}_{weight}";
            else
                _source.Fault($"unknown colour '{color}'", "colours");
        }

        string all = string.Join('/', rates);
        return string.Join('|', Enumerable.Range(0, GameDefine.MAX_COL).Select(column => columns.Contains(column) ? all : ""));
    }

    /// <summary>Converts a goal: "12 red", "all wood" or, for boomerangs thrown by the player, "2 red boomerangs".</summary>
    private string WriteGoal(string text, List<PlacedPiece> furniture)
    {
        Match goal = Goal().Match(text);
        if (!goal.Success || !_source.Legend.Goals.TryGetValue(goal.Groups["name"].Value, out string? code))
        {
            _source.Fault($"'{text}' is not like '12 red', 'all wood' or '2 red boomerangs'", "goals");
            return "";
        }

        string count = goal.Groups["count"].Value;
        if (count == "all")
            count = CountAll(code, furniture).ToString(CultureInfo.InvariantCulture);
        return $"{(goal.Groups["thrown"].Success ? "B_" : "")}{code}_{count}";
    }

    private int CountAll(string code, List<PlacedPiece> furniture) => code == GameDefine.TILE_SPLASH_CODE
        // The goal for paint is always 1. The board itself counts the cells to be painted.
        ? 1
        : _source.Cells.SelectMany(static cell => cell.Codes).Concat(furniture.Select(static piece => piece.Code))
            .Count(
                piece => piece.StartsWith(code, StringComparison.Ordinal)
                    && (piece == code || piece != GameDefine.BLOCK_TOASTER_DEFAULT_CODE));

    [GeneratedRegex(@"^(?<count>all|\d+) (?<name>[a-z]+)(?<thrown> boomerangs)?\z")]
    private static partial Regex Goal();
}
