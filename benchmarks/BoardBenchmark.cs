using System.Diagnostics;
using Gildbrook.Content;
using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;

namespace Gildbrook.Benchmarks;

/// <summary>
/// Plays levels without graphics and sound, as the bot does: a plain board of 8 × 8 cells in five colours, the heaviest
/// level of the campaign (many specials and only four colours), and the first hundred levels one after the other.
/// </summary>
internal static class BoardBenchmark
{
    private const double Seconds = 3;
    private const int HeaviestLevel = 90;
    private const int CampaignLevels = 100;

    public static void Run()
    {
        Play(PlainBoard(), seed: 1); // Warms up.
        PlayOnCores("a plain board", PlainBoard());
        PlayOnCores($"level {HeaviestLevel}", LevelCatalogue.Find(new DiskFiles(ContentFolder.Path), HeaviestLevel)!);

        PlayCampaign(); // Warms up.
        Print($"levels 1 to {CampaignLevels}, one core", PlayCampaign());

        using var app = new App();
        var quiet = new LevelPlay(app, GameLevelData.Read(PlainBoard()));
        quiet.Settle();
        Measure.Repeat("a tick of a quiet board", 2000, app.Clock.TickLength, () => app.Advance(app.Clock.TickLength));
    }

    private static void PlayOnCores(string what, LevelDataByFNW level)
    {
        Print($"{what}, one core", Play(level, seed: 1));
        (int Moves, double Played)[] cores =
        [
            .. Enumerable.Range(1, Environment.ProcessorCount).AsParallel().Select(seed => Play(level, (ulong)seed)),
        ];
        Print($"{what}, {cores.Length} cores", (cores.Sum(static core => core.Moves), cores.Sum(static core => core.Played)));
    }

    private static void Print(string what, (int Moves, double Played) result) =>
        Console.WriteLine($"  {what,-40} {result.Moves / Seconds,9:0} settled moves/s {result.Played / Seconds,8:0} × real time");

    /// <summary>Plays each level from its start to its end as often as the time allows, including its creation.</summary>
    private static (int Moves, double Played) PlayCampaign()
    {
        LevelDataByFNW[] levels = [.. LevelCatalogue.ReadAll(new DiskFiles(ContentFolder.Path)).Take(CampaignLevels)];
        (int moves, double played) = (0, 0);
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds; i++)
        {
            using var app = new App(new AppOptions { Seed = (ulong)i, HasAudience = false });
            var play = new LevelPlay(app, GameLevelData.Read(levels[i % levels.Length]));
            for (play.Settle(); !play.HasEnded && MoveChooser.Play(play.Engine, app.LooksRandom); play.Settle())
                moves++;
            played += app.Clock.Now;
        }

        return (moves, played);
    }

    /// <summary>Returns the number of moves made during the benchmark, and the seconds of play they correspond to.</summary>
    private static (int Moves, double Played) Play(LevelDataByFNW record, ulong seed)
    {
        using var app = new App(new AppOptions { Seed = seed, HasAudience = false });
        GameLevelData level = GameLevelData.Read(record);
        var play = new LevelPlay(app, level);
        play.Settle();
        int moves = 0;
        double began = app.Clock.Now;
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds && MoveChooser.Play(play.Engine, app.LooksRandom))
        {
            play.Settle();
            moves++;
            if (play.HasEnded)
            {
                GameState.Instance.SetLevel(level, boosterBits: 0);
                play.Engine.Init();
                play.Engine.StartLevel();
                play.Settle();
            }
        }

        return (moves, app.Clock.Now - began);
    }

    private static LevelDataByFNW PlainBoard() => new()
    {
        move_cnt = 1_000_000,
        drop_data = "10,10,10,10,10,0",
        clear_condition = "BA:90000",
        board_data = string.Join('-', Enumerable.Range(0, 12).SelectMany(static column => Enumerable.Range(0, 9).Select(row =>
            column is < 2 or > 9 || row > 7 ? "O" : row == 0 ? "TA.S1:BA" : "TA:BA"))),
    };
}
