using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Levels.Checks;
using Gildbrook.Engine.Chance;

namespace Gildbrook.Tools.Bot;

/// <summary>A board of everything at once, by chance: pieces meet here that no author would put together.</summary>
internal sealed class MixedLevel
{
    private const int Tries = 200;

    private static readonly string[] _blocks = ["BB", "BC", "BD", "BE", "BH", "BF", "BG.L*", "BI.L*", "BJ.L*", "BK", "BL.S~", "BM.L*", "BN.C*"];
    private static readonly string[] _covers = ["LA.L*", "LB.L*", "LC.L*"];
    private static readonly string[] _floors = ["YA.L*", "YA.L*", "YB"];
    private static readonly string[] _sent = ["BB", "BE", "BF", "BG.L2", "BI.L1", "BJ.L2", "BK", "BL.S1", "BN.C2", "LA.L1", "LB.L2", "LC.L2"];
    private static readonly string[] _goals = ["BE", "BF", "BG", "BH", "BI", "BJ", "BK", "BL", "BM", "BN", "LA", "LB", "LC", "YB"];
    private static readonly string[] _belts = ["RRR", "DDD", "LLUU", "RDLU", "RRDDLLUU", "UU"];

    private readonly RandomStream _chance;

    /// <summary>How many of a hundred cells hold an obstacle, a special, a cover or grass.</summary>
    private readonly int _density;
    private readonly int _way;

    private MixedLevel(RandomStream chance)
    {
        _chance = chance;
        _density = chance.Next(5, 45);
        _way = chance.Next(3) == 0 ? chance.Next(4) : 0;
    }

    /// <summary>The same for the same seed, and sound by the checker's rules.</summary>
    public static LevelDataByFNW Make(ulong seed)
    {
        var chance = new RandomStream(seed);
        for (int i = 0; i < Tries; i++)
        {
            LevelDataByFNW level = new MixedLevel(chance).Make();
            if (LevelChecker.FindRefusal(level) is null)
                return level;
        }

        throw new InvalidOperationException($"No board for seed {seed} passes the checker.");
    }

    private LevelDataByFNW Make()
    {
        int columns = _chance.Next(5, BoardPlace.Columns + 1);
        int rows = _chance.Next(5, BoardPlace.Rows + 1);
        IEnumerable<string> cells = Enumerable.Range(0, BoardPlace.Columns * BoardPlace.Rows)
            .Select(static place => (Column: place / BoardPlace.Rows, Row: place % BoardPlace.Rows))
            .Select(place => place.Column < columns && place.Row < rows && _chance.Next(30) > 0 ? MakeCell(place.Column, place.Row, columns, rows) : "O");
        return new LevelDataByFNW
        {
            move_cnt = 30,
            drop_data = $"10,10,10,10,10,0,{_chance.Next(1, 4)},100",
            board_data = string.Join('-', cells),
            clear_condition = string.Join('-', Enumerable.Range(0, 3).Select(_ => $"{Pick(_goals)}:{_chance.Next(1, 5)}").Append("BA:900")),
            system_data = string.Join('^', new[] { MakeBelt(columns, rows), MakeSpout(columns, rows) }.Where(static text => text.Length > 0)),
            mission_data = _chance.Next(2) == 0 ? "" : $"C={Place(columns - 1, rows - 1)}:{_chance.Next(1, 3)}:{_chance.Next(1, 3)}",
        };
    }

    private string MakeCell(int column, int row, int columns, int rows)
    {
        if (_chance.Next(60) == 0)
            return $"TB.D{_way}";

        bool isFirst = _way switch { 0 => row == 0, 1 => column == 0, 2 => row == rows - 1, _ => column == columns - 1 };
        bool isLast = _way switch { 0 => row == rows - 1, 1 => column == columns - 1, 2 => row == 0, _ => column == 0 };
        string cell = $"TA.D{_way}{(isFirst ? ".S1" : "")}{(isLast ? ".C1" : "")}";
        if (IsDue())
            cell += $":{Pick(_floors)}";
        cell += $":{(IsDue() ? Pick(_blocks) : "BA")}";
        return IsDue() ? $"{cell}:{Pick(_covers)}" : cell;
    }

    private string MakeBelt(int columns, int rows) => _chance.Next(2) == 0 ? "" : $"B={Place(columns, rows)}:{Pick(_belts)}";

    private string MakeSpout(int columns, int rows) =>
        _chance.Next(2) == 0 ? "" : $"G={Place(columns, rows)}:{Pick(_sent)},5,20:{Pick(_sent)},5,20:BA,99,59";

    private string Place(int columns, int rows) => $"{_chance.Next(columns)}.{_chance.Next(rows)}";

    private bool IsDue() => _chance.Next(100) < _density;

    private string Pick(string[] choices) =>
        choices[_chance.Next(choices.Length)].Replace('*', (char)('1' + _chance.Next(3))).Replace('~', (char)('0' + _chance.Next(4)));
}
