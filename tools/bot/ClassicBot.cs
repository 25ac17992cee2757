using Gildbrook.Classic.Play;
using Gildbrook.Content;
using Gildbrook.Contract.Classic;
using Gildbrook.Engine;
using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Tools.Bot;

/// <summary>Plays one level of the classic board by chance, with a liking for goals and specials.</summary>
internal static class ClassicBot
{
    private const float LongestRest = 30;

    public static PlayResult Play(LevelData level, ulong seed)
    {
        using var app = new App(new AppOptions { Seed = seed, PackageFiles = new DiskFiles(ContentFolder.Path) });
        string? error = null;
        app.Log.Written += entry => error ??= entry.Kind is LogKind.Log or LogKind.Warning ? null : $"{entry.Message} {entry.StackTrace}";
        int moves = 0;
        float longest = 0;
        try
        {
            var play = new BoardPlay(app, level);
            while (true)
            {
                float? rest = play.Settle(LongestRest);
                if (error is not null)
                    return Fail(error);
                if (rest is null)
                    return Fail($"the board does not rest: {play.DescribeHolders()}");

                longest = Math.Max(longest, rest.Value);
                if (play.HasEnded)
                    return new PlayResult(seed, play.IsWon, moves, play.Store.moveCount.Value, longest, null);
                if (play.FindFault() is { } fault)
                    return Fail(fault);
                if (!play.PlayMove(app.LooksRandom))
                    return Fail("there is no move");
                moves++;
            }
        }
        catch (Exception exception)
        {
            return Fail(exception.ToString());
        }

        PlayResult Fail(string problem) => new(seed, false, moves, 0, longest, problem);
    }
}
