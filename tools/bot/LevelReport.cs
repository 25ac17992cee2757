using System.Diagnostics;
using System.Globalization;
using Gildbrook.Contract.Levels;

namespace Gildbrook.Tools.Bot;

/// <summary>One level played with many seeds, on all cores.</summary>
internal sealed record LevelReport(int Number, IReadOnlyList<PlayResult> Results, TimeSpan Took)
{
    public IEnumerable<PlayResult> Problems => Results.Where(static result => result.Problem is not null);

    public static LevelReport Play(LevelDataByFNW level, int seeds)
    {
        var results = new PlayResult[seeds];
        var watch = Stopwatch.StartNew();
        Parallel.For(0, seeds, i => results[i] = LevelBot.Play(level, (ulong)i + 1));
        return new LevelReport(level.gid, results, watch.Elapsed);
    }

    public override string ToString()
    {
        PlayResult[] won = [.. Results.Where(static result => result.IsWon)];
        double left = won.Length > 0 ? won.Average(static result => result.MovesLeft) : 0;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{Number,4}  won {100.0 * won.Length / Results.Count,3:0} %  moves left {left,4:0.0}  longest rest {Results.Max(static result => result.LongestRest),4:0.0} s  {Results.Sum(static result => result.Moves) / Took.TotalSeconds,6:0} moves/s");
    }
}
