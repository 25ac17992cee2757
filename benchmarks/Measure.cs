using System.Diagnostics;

namespace Gildbrook.Benchmarks;

internal static class Measure
{
    private const int Rounds = 5;

    /// <summary>
    /// Repeats an action that corresponds to some seconds of play, and prints the best of several rounds: time and
    /// memory per action, and how much faster than real time it runs on one core.
    /// </summary>
    public static void Repeat(string what, int times, double secondsOfPlay, Action action)
    {
        double bestTime = double.MaxValue;
        long minBytes = long.MaxValue;
        // The first round warms up.
        for (int round = 0; round <= Rounds; round++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < times; i++)
                action();
            double time = Stopwatch.GetElapsedTime(start).TotalSeconds / times;
            bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / times;
            if (round == 0)
                continue;

            bestTime = Math.Min(bestTime, time);
            minBytes = Math.Min(minBytes, bytes);
        }

        Console.WriteLine($"  {what,-40} {bestTime * 1e6,9:0.0} µs {minBytes,8} bytes {secondsOfPlay / bestTime,8:0} × real time");
    }
}
