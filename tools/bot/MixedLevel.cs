using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Levels.Checks;
using Gildbrook.Engine;
using Gildbrook.Engine.Chance;
using Gildbrook.Game.Puzzle.Play;

namespace Gildbrook.Tools.Bot;

/// <summary>A random board with all kinds of pieces, in combinations that no author would use.</summary>
internal sealed class MixedLevel
{
    private const int Tries = 200;

    private static readonly string[] _blocks =
    [
        "BB",
        "BC",
        "BD",
        "BE",
        "BH",
        "BF",
        "BG.L*",
        "BI.L*",
        "BJ.L*",
        "BK",
        "BL.S~",
        "BM.L*",
        "BN.C*",
    ];
    private static readonly string[] _covers = ["LA.L*", "LB.L*", "LC.L*"];
    private static readonly string[] _floors = ["YA.L*", "YA.L*", "YB"];
    private static readonly string[] _sent =
    [
        "BB",
        "BE",
        "BF",
        "BG.L2",
        "BI.L1",
        "BJ.L2",
        "BK",
        "BL.S1",
        "BN.C2",
        "LA.L1",
        "LB.L2",
        "LC.L2",
    ];
    private static readonly string[] _first = ["BA.C1", "BB", "BC", "BF", "BG.L*", "BH", "BI.L*", "BJ.L*", "BL.S~", "BN.C*"];
    private static readonly string[] _goals = ["BE", "BF", "BG", "BH", "BI", "BJ", "BK", "BL", "BM", "BN", "LA", "LB", "LC", "YA", "YB"];
    private static readonly string[] _belts = ["RRR", "DDD", "LLUU", "RDLU", "RRDDLLUU", "UU"];

    private readonly RandomStream _chance;

    /// <summary>Percentage of cells with an obstacle, special, cover or grass.</summary>
    private readonly int _density;

    /// <summary>Directions in which blocks fall: in the first columns, and in all others.</summary>
    private readonly (int First, int Other) _ways;
    private readonly int _border;
    private readonly int _columns;
    private readonly int _rows;

    private MixedLevel(RandomStream chance)
    {
        _chance = chance;
        _density = chance.Next(5, 45);
        _columns = chance.Next(5, BoardPlace.Columns + 1);
        _rows = chance.Next(5, BoardPlace.Rows + 1);
        int way = chance.Next(3) == 0 ? chance.Next(4) : 0;
        // The two directions are never opposite, since blocks would then move in circles.
        _ways = (way, chance.Next(3) == 0 ? (way + 1 + (2 * chance.Next(2))) % 4 : way);
        _border = chance.Next(1, _columns);
    }

    /// <summary>Starts a board. Each seed has its own board and start boosters, and uses tools.</summary>
    public static ILevelPlay Start(App app) =>
        new LevelPlay(app, GameLevelData.Read(Make(app.Options.Seed)), (int)(app.Options.Seed % 8), isCounted: true) { Tools = 5 };

    /// <summary>Returns the level for a seed. It always passes the checker.</summary>
    private static LevelDataByFNW Make(ulong seed)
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
        IEnumerable<string> cells = Enumerable.Range(0, BoardPlace.Columns * BoardPlace.Rows)
            .Select(static place => new BoardPlace(place / BoardPlace.Rows, place % BoardPlace.Rows))
            .Select(place => IsOnBoard(place) && _chance.Next(30) > 0 ? MakeCell(place) : "O");
        return new LevelDataByFNW
        {
            move_cnt = 30,
            drop_data = $"10,10,10,10,10,0,{_chance.Next(1, 4)},100",
            board_data = string.Join('-', cells) + MakeFirst(),
            clear_condition = string.Join('-', Enumerable.Range(0, 3).Select(_ => $"{Pick(_goals)}:{_chance.Next(1, 5)}").Append("BA:900")),
            system_data = string.Join('^', new[] { MakeBelt(), MakeSpout() }.Where(static text => text.Length > 0)),
            mission_data = _chance.Next(2) == 0 ? "" : $"C={Place(_columns - 1, _rows - 1)}:{_chance.Next(1, 3)}:{_chance.Next(1, 3)}",
        };
    }

    private bool IsOnBoard(BoardPlace place) => place is { Column: >= 0, Row: >= 0 } && place.Column < _columns && place.Row < _rows;

    private int WayOf(BoardPlace place) => place.Column < _border ? _ways.First : _ways.Other;

    private string MakeCell(BoardPlace place)
    {
        int way = WayOf(place);
        if (_chance.Next(60) == 0)
            return $"TB.D{way}";

        BoardPlace before = place.Step((way + 2) % 4);
        bool isFirst = !IsOnBoard(before) || before.Step(WayOf(before)) != place;
        bool isLast = !IsOnBoard(place.Step(way)) || _chance.Next(40) == 0;
        string cell = $"TA.D{way}{(isFirst ? ".S1" : "")}{(isLast ? ".C1" : "")}";
        if (IsDue())
            cell += $":{Pick(_floors)}";
        cell += $":{(IsDue() ? Pick(_blocks) : "BA")}";
        return IsDue() ? $"{cell}:{Pick(_covers)}" : cell;
    }

    private string MakeFirst() =>
        _chance.Next(3) == 0 ? $"^{_chance.Next(_columns)}:{string.Join('-', Enumerable.Range(0, 5).Select(_ => Pick(_first)))}" : "";

    private string MakeBelt() => _chance.Next(2) == 0 ? "" : $"B={Place(_columns, _rows)}:{Pick(_belts)}";

    private string MakeSpout() =>
        _chance.Next(2) == 0 ? "" : $"G={Place(_columns, _rows)}:{Pick(_sent)},5,20:{Pick(_sent)},5,20:BA,99,59";

    private string Place(int columns, int rows) => $"{_chance.Next(columns)}.{_chance.Next(rows)}";

    private bool IsDue() => _chance.Next(100) < _density;

    private string Pick(string[] choices) =>
        choices[_chance.Next(choices.Length)].Replace('*', (char)('1' + _chance.Next(3))).Replace('~', (char)('0' + _chance.Next(4)));
}
