using System.Diagnostics;
using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Game.Puzzle.Play;

namespace Gildbrook.Benchmarks;

/// <summary>Levels played without pictures, as tests and the bot play them: a plain board of 8 by 8 cells in five colours.</summary>
internal static class BoardBenchmark
{
    private const double Seconds = 3;

    public static void Run()
    {
        Print("one core", Play(seed: 1));
        (int Moves, double Played)[] cores = [.. Enumerable.Range(1, Environment.ProcessorCount).AsParallel().Select(static seed => Play((ulong)seed))];
        Print($"{cores.Length} cores", (cores.Sum(static core => core.Moves), cores.Sum(static core => core.Played)));

        using var app = new App();
        var quiet = new LevelPlay(app, PlainBoard());
        quiet.Settle();
        Measure.Repeat("a tick of a quiet board", 2000, app.Clock.TickLength, () => app.Advance(app.Clock.TickLength));
    }

    private static void Print(string what, (int Moves, double Played) result) =>
        Console.WriteLine($"  {what,-40} {result.Moves / Seconds,9:0} settled moves/s {result.Played / Seconds,8:0} × real time");

    /// <summary>The moves made in the time of the benchmark, and the seconds of play that they stand for.</summary>
    private static (int Moves, double Played) Play(ulong seed)
    {
        using var app = new App(new AppOptions { Seed = seed });
        var play = new LevelPlay(app, PlainBoard());
        play.Settle();
        int moves = 0;
        double began = app.Clock.Now;
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds && MoveChooser.Play(play.Engine, app.LooksRandom))
        {
            play.Settle();
            moves++;
        }

        return (moves, app.Clock.Now - began);
    }

    private static GameLevelData PlainBoard()
    {
        var level = new GameLevelData();
        level.ParseTempData(new LevelDataByFNW
        {
            move_cnt = 1_000_000,
            drop_data = "10,10,10,10,10,0",
            clear_condition = "BA:90000",
            board_data = string.Join('-', Enumerable.Range(0, 12).SelectMany(static column => Enumerable.Range(0, 9).Select(row =>
                column is < 2 or > 9 || row > 7 ? "O" : row == 0 ? "TA.S1:BA" : "TA:BA"))),
        });
        return level;
    }
}
