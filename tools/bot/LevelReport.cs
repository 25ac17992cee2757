using System.Diagnostics;
using System.Globalization;

namespace Gildbrook.Tools.Bot;

/// <summary>Plays one level with many seeds, on all cores.</summary>
internal sealed record LevelReport(int Number, IReadOnlyList<PlayResult> Results, TimeSpan Took)
{
    public IEnumerable<PlayResult> Problems => Results.Where(static result => result.Problem is not null);

    public static LevelReport Play(LevelBot bot, int seeds)
    {
        var results = new PlayResult[seeds];
        var watch = Stopwatch.StartNew();
        Parallel.For(0, seeds, i => results[i] = bot.Play((ulong)i + 1));
        return new LevelReport(bot.Level, results, watch.Elapsed);
    }

    public override string ToString()
    {
        PlayResult[] won = [.. Results.Where(static result => result.IsWon)];
        double left = won.Length > 0 ? won.Average(static result => result.MovesLeft) : 0;
        float longestRest = Results.Max(static result => result.LongestRest);
        double speed = Results.Sum(static result => result.Moves) / Took.TotalSeconds;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{Number,4}  won {100.0 * won.Length / Results.Count,3:0} %  moves left {left,4:0.0}  ")
            + $"needs {MovesFor(0.5),3} {MovesFor(0.7),3} {MovesFor(0.9),3}  "
            + string.Create(CultureInfo.InvariantCulture, $"longest rest {longestRest,4:0.0} s  {speed,6:0} moves/s");
    }

    /// <summary>Returns the number of moves with which this share of the plays is won, or a dash when fewer were won.</summary>
    private string MovesFor(double share)
    {
        int[] moves = [.. Results.Where(static result => result.IsWon).Select(static result => result.Moves).Order()];
        int last = (int)Math.Ceiling(share * Results.Count) - 1;
        return last < moves.Length ? moves[last].ToString(CultureInfo.InvariantCulture) : "-";
    }
}
