using System.Collections.Concurrent;
using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Levels.Checks;
using Gildbrook.Engine;
using Gildbrook.Engine.Chance;
using Gildbrook.Engine.Logging;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Play;

namespace Gildbrook.Game.Tests.Puzzle;

public sealed class BrokenLevelTests
{
    private const int Count = 3000;
    private const int Moves = 3;

    /// <summary>Levels come from a server. A damaged one must not hang the game, crash it or leave half a board.</summary>
    [Fact]
    public void A_record_with_a_changed_letter_plays_soundly_or_is_refused()
    {
        var problems = new ConcurrentBag<string>();
        int played = 0;
        Parallel.For(0, Count, seed =>
        {
            LevelDataByFNW record = Damage(TestLevels.Shipped[seed % TestLevels.Shipped.Count], new RandomStream((ulong)seed));
            if (LevelChecker.FindRefusal(record) is not null)
                return;

            Interlocked.Increment(ref played);
            if (Play(record, (ulong)seed) is { } problem)
                problems.Add($"{record.gid} by {seed}: {problem}");
        });

        Assert.Empty(problems);
        Assert.InRange(played, Count / 20, Count);
    }

    private static string? Play(LevelDataByFNW record, ulong seed)
    {
        using var app = new App(new AppOptions { Seed = seed });
        string error = "";
        app.Log.Written += entry => error += entry.Kind is LogKind.Error or LogKind.Exception ? entry.Message + entry.StackTrace : "";
        try
        {
            var play = new LevelPlay(app, GameLevelData.Read(record));
            for (int i = 0; i <= Moves; i++)
            {
                if (play.Settle(limit: 60) is null)
                    return "never rests";
                if (play.FindFault() is { } fault)
                    return fault;
                if (play.HasEnded || play.FindMoves() is not [(BoardCell from, BoardCell to), ..])
                    break;

                play.Engine.Swap(from, to);
            }

            return error.Length > 0 ? error : null;
        }
        catch (Exception exception)
        {
            return exception.ToString();
        }
    }

    /// <summary>Removes or doubles one letter of one string, or replaces it with another letter of the same string.</summary>
    private static LevelDataByFNW Damage(LevelDataByFNW level, RandomStream chance)
    {
        string[] strings = [level.drop_data, level.board_data, level.clear_condition, level.system_data, level.mission_data];
        int chosen = chance.Next(strings.Length);
        if (strings[chosen].Length == 0)
            chosen = 1;
        string text = strings[chosen];
        int at = chance.Next(text.Length);
        strings[chosen] = chance.Next(3) switch
        {
            0 => text.Remove(at, 1),
            1 => text.Insert(at, text[at].ToString()),
            _ => text.Remove(at, 1).Insert(at, text[chance.Next(text.Length)].ToString()),
        };
        return new LevelDataByFNW
        {
            gid = level.gid,
            move_cnt = level.move_cnt,
            difficulty = level.difficulty,
            drop_data = strings[0],
            board_data = strings[1],
            clear_condition = strings[2],
            system_data = strings[3],
            mission_data = strings[4],
        };
    }
}
