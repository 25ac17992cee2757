using System.Diagnostics;

namespace Gildbrook.Benchmarks;

/// <summary>
/// Measures the program as players start it: the time until the title is visible, compared with an empty window, and
/// the memory used by the title. A program published to artifacts/game is measured too.
/// </summary>
internal static class StartBenchmark
{
    private const int Starts = 7;

    /// <summary>Number of frames until the title is visible.</summary>
    private const int FirstTitle = 2;

    /// <summary>Number of frames until the title's animation has ended.</summary>
    private const int Settled = 200;

    public static void Run()
    {
        TimeSpan empty = TimeStart(Environment.ProcessPath!, EmptyWindow.Name);
        Console.WriteLine($"  empty window: {empty.TotalSeconds:0.00} s");
        string suffix = OperatingSystem.IsWindows() ? ".exe" : "";
        Show("built", Path.Combine(AppContext.BaseDirectory, "Gildbrook" + suffix));
        Show("published", Path.GetFullPath(Path.Combine("artifacts", "game", "Gildbrook" + suffix)));

        void Show(string name, string program)
        {
            if (!File.Exists(program))
                return;

            string folder = Directory.CreateTempSubdirectory("gildbrook-").FullName;
            // Ends the program by a script. With a fixed number of frames, it would first wait for the server, which it
            // doesn't do for players.
            TimeSpan time = TimeStart(program, "--script", QuitAt(FirstTitle, folder), "--data-dir", folder);
            long memory = MeasureMemory(program, "--script", QuitAt(Settled, folder), "--data-dir", folder);
            Directory.Delete(folder, recursive: true);
            Console.WriteLine(
                $"  {name}: title after {time.TotalSeconds:0.00} s, {time / empty:0.0} empty windows; {memory >> 20} MB on the title");
        }
    }

    private static string QuitAt(int picture, string folder)
    {
        string script = Path.Combine(folder, "quit.txt");
        File.WriteAllText(script, $"{picture} quit");
        return script;
    }

    private static TimeSpan TimeStart(string program, params string[] arguments)
    {
        TimeSpan best = TimeSpan.MaxValue;
        for (int i = 0; i < Starts; i++)
        {
            long start = Stopwatch.GetTimestamp();
            using Process process = Process.Start(program, arguments);
            process.WaitForExit();
            if (process.ExitCode != 0)
                throw new InvalidOperationException($"{program} ended with {process.ExitCode}.");
            TimeSpan time = Stopwatch.GetElapsedTime(start);
            best = time < best ? time : best;
        }

        return best;
    }

    /// <summary>Returns the last measured memory use of the program in bytes.</summary>
    private static long MeasureMemory(string program, params string[] arguments)
    {
        using Process process = Process.Start(program, arguments);
        long last = 0;
        while (!process.WaitForExit(5))
        {
            process.Refresh();
            if (!process.HasExited && process.WorkingSet64 is > 0 and long now)
                last = now;
        }

        return last;
    }
}
