/*
 * Measures frames from a swap until the player may move again, for ordinary moves and for three
 * pairs of specials, after a first measurement of the board at rest. Begin prepares a settled
 * board and makes the swap, for Play as well as for CountMoves. Play times every frame with its
 * drawing, whereas CountMoves settles the same kind of move without drawing. Each round has its
 * own app and its own seed.
 */
using System.Diagnostics;
using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Benchmarks;

/// <summary>
/// Measures the busiest moments of a full board of 12 × 9 cells, from the swap to the next turn, and compares them with
/// ordinary moves.
/// </summary>
internal static class SkillBenchmark
{
    private const int Rounds = 30;
    private const double FrameTime = 1 / 60.0;

    public static void Run()
    {
        Wait();
        Play("ordinary moves", null);
        Play("two bombs", (E_Blocktype.BOMB, E_Blocktype.BOMB));
        Play("rainbow and line", (E_Blocktype.RAINBOW, E_Blocktype.VERTICAL));
        Play("two rainbows", (E_Blocktype.RAINBOW, E_Blocktype.RAINBOW));
    }

    /// <summary>Measures the board at rest, including the hint.</summary>
    private static void Wait()
    {
        using var app = new App();
        var play = new LevelPlay(app, FullBoard());
        play.Settle();
        var list = new DrawList();
        // Each round of 600 frames is ten seconds of play, and all rounds go on with the same
        // board.
        Measure.Repeat("waiting for the player", 600, FrameTime, () =>
        {
            app.Advance(FrameTime);
            app.Screen.Draw(list);
        });
    }

    private static void Play(string what, (E_Blocktype First, E_Blocktype Second)? specials)
    {
        var frames = new List<double>();
        long bytes = 0;
        int maxSprites = 0;
        var list = new DrawList();
        // The first rounds warm up.
        for (int round = -5; round < Rounds; round++)
        {
            // Rounds −5 to 29 get the seeds 1 to 35, so the sum is never negative when it is cast.
            using var app = new App(new AppOptions { Seed = (ulong)(round + 6) });
            LevelPlay play = Begin(app, specials);
            // Begin has already swapped, so the engine must have left USERTURN by now; otherwise
            // no frame would be recorded. The second condition ends the loop when the move
            // finishes the level and no further turn comes.
            while (play.Engine.State != E_EngineState.USERTURN && !play.HasEnded)
            {
                long allocated = GC.GetAllocatedBytesForCurrentThread();
                long start = Stopwatch.GetTimestamp();
                app.Advance(FrameTime);
                app.Screen.Draw(list);
                double time = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
                if (round < 0)
                    continue;

                frames.Add(time);
                bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
                maxSprites = Math.Max(maxSprites, list.Count);
            }
        }

        // The frames of all rounds are sorted together, so a long move has more weight than a
        // short one.
        frames.Sort();
        (double median, double slow) = (frames[frames.Count / 2], frames[frames.Count * 99 / 100]);
        Console.WriteLine($"  {what,-20} {median,6:0} µs a frame, 99 % below {slow,6:0} µs, "
            + $"{bytes / frames.Count,6} bytes, up to {maxSprites,4} sprites, {CountMoves(specials),5:0} moves/s without drawing");
    }

    private static double CountMoves((E_Blocktype, E_Blocktype)? specials)
    {
        // Sums only the settling, without the creation of the app and the board. Each round is one
        // move: 30 rounds in 0.06 seconds give 500 moves/s.
        double seconds = 0;
        for (int round = 0; round < Rounds; round++)
        {
            using var app = new App(new AppOptions { Seed = (ulong)(round + 1) });
            LevelPlay play = Begin(app, specials);
            long start = Stopwatch.GetTimestamp();
            play.Settle(60);
            seconds += Stopwatch.GetElapsedTime(start).TotalSeconds;
        }

        return Rounds / seconds;
    }

    /// <summary>Returns a board whose move has just begun.</summary>
    private static LevelPlay Begin(App app, (E_Blocktype First, E_Blocktype Second)? specials)
    {
        // The board has to be at rest before its moves are looked up. At least one must exist,
        // even if specials replace it below.
        var play = new LevelPlay(app, FullBoard());
        play.Settle();
        (BoardCell first, BoardCell second) = play.FindMoves()[0];
        // Puts the two specials on neighbouring cells near the middle of the board and swaps those
        // instead of the move found.
        if (specials is { } kinds)
        {
            first = play.Board.getBoardCellByPos(5, 4)!;
            second = play.Board.getBoardCellByPos(6, 4)!;
            first.Replace(GameBoardManager.Instance.AllocBlock(kinds.First, null)!);
            second.Replace(GameBoardManager.Instance.AllocBlock(kinds.Second, null)!);
        }

        play.Engine.Swap(first, second);
        return play;
    }

    private static GameLevelData FullBoard()
    {
        // The first cell of a column has the additional S1, the others are alike. With nine rows
        // the text is repeated eight times, and twelve such columns make 108 cells.
        string column = "TA.S1:BA" + string.Concat(Enumerable.Repeat("-TA:BA", GameEngineConfig.MAX_BOARD_ROW - 1));
        return GameLevelData.Read(new LevelDataByFNW
        {
            move_cnt = 9,
            drop_data = "10,10,10,10,10,0,0,0",
            clear_condition = "BA.C1:999",
            board_data = string.Join('-', Enumerable.Repeat(column, GameEngineConfig.MAX_BOARD_COLUMN)),
        });
    }
}
