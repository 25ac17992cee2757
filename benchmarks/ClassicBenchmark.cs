/*
 * Measures how many moves a second the classic board settles, and what one tick costs on a board
 * where no move is made. Play makes moves on a new board for three seconds and counts them; Run
 * calls it twice and prints only the second count. A board is settled before its first move or
 * tick is measured.
 */
using System.Diagnostics;
using Gildbrook.Classic.Play;
using Gildbrook.Content;
using Gildbrook.Contract.Classic;
using Gildbrook.Engine;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Benchmarks;

/// <summary>Plays the classic board with as many cells and colours as the plain board of <see cref="BoardBenchmark"/>.</summary>
internal static class ClassicBenchmark
{
    private const double Seconds = 3;
    private const int Size = 8;

    public static void Run()
    {
        Play(); // Warms up.
        Console.WriteLine($"  {"a plain board, one core",-40} {Play() / Seconds,9:0} settled moves/s");

        using App app = MakeApp();
        var quiet = new BoardPlay(app, PlainBoard());
        quiet.Settle();
        Measure.Repeat("a tick of a quiet board", 2000, app.Clock.TickLength, quiet.Advance);
    }

    private static int Play()
    {
        using App app = MakeApp();
        var play = new BoardPlay(app, PlainBoard());
        play.Settle();
        int moves = 0;
        long start = Stopwatch.GetTimestamp();
        // The clock is checked only between moves, so the last move may end a little after the
        // three seconds that Run divides by.
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds && play.PlayMove(app.LooksRandom))
        {
            play.Settle();
            moves++;
        }

        return moves;
    }

    private static App MakeApp() => new(new AppOptions { PackageFiles = new DiskFiles(ContentFolder.Path) });

    /// <summary>
    /// Slots outside the 8 × 8 corner get BLOCK_NONE, so the text still has an entry for every
    /// slot. The generators read 0_7/1_7/…/7_7, one for each column at the last filled row.
    /// </summary>
    private static LevelData PlainBoard() => new()
    {
        move = 1_000_000,
        goal_data = "b1_1000000",
        block_data = string.Join(
            '/',
            Enumerable
                .Range(0, SlotPlace.Count)
                .Select(
                    static index => SlotPlace.At(index) is { Column: < Size, Row: < Size }
                        ? GameDefine.BLOCK_RANDOM
                        : GameDefine.BLOCK_NONE)),
        general_generator = string.Join('/', Enumerable.Range(0, Size).Select(static column => $"{column}_{Size - 1}")),
        drop_rate = string.Join('|', Enumerable.Repeat("b1_10/b2_10/b3_10/b4_10/b5_10", Size)),
    };
}
