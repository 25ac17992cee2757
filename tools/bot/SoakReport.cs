using Gildbrook.Contract.Levels;

namespace Gildbrook.Tools.Bot;

/// <summary>
/// Runs a soak test on each core, in ten rounds. Prints the memory in use after each round. It must not grow after the
/// first one.
/// </summary>
internal static class SoakReport
{
    private const int Rounds = 10;

    /// <summary>Returns the number of problems.</summary>
    public static int Run(IReadOnlyList<LevelDataByFNW> levels, int moves)
    {
        var soaks = new Soak[Environment.ProcessorCount];
        int share = (int)Math.Ceiling((double)moves / Rounds / soaks.Length);
        using var rounds = new Barrier(soaks.Length, barrier => Console.WriteLine(
            $"{(barrier.CurrentPhaseNumber + 1) * share * soaks.Length,8} moves  "
            + $"{soaks.Sum(static soak => soak.Levels),6} levels  {soaks.Sum(static soak => soak.Hammers),6} hammers  "
            + $"{GC.GetTotalMemory(forceFullCollection: true) / 1_000_000,5} MB"));
        Thread[] threads = [.. soaks.Select((_, i) => new Thread(() =>
        {
            using Soak soak = soaks[i] = new Soak(levels, (ulong)i + 1);
            for (int round = 0; round < Rounds; round++)
            {
                soak.Run(share);
                rounds.SignalAndWait();
            }
        }))];
        foreach (Thread thread in threads)
            thread.Start();
        foreach (Thread thread in threads)
            thread.Join();

        string[] problems = [.. soaks.Select(static soak => soak.Problem).OfType<string>()];
        foreach (string problem in problems)
            Console.WriteLine(problem);
        Console.WriteLine($"{problems.Length} problems");
        return problems.Length;
    }
}
