/*
 * Runs the named benchmarks in the given order, or all of them without arguments. Names are
 * checked only when their turn comes, so those before an unknown one have already run when 1 is
 * returned.
 */
using Gildbrook.Benchmarks;

// Kept out of the table, so a run without arguments does not open this window.
if (args is [EmptyWindow.Name])
{
    using var window = new EmptyWindow();
    window.Run();
    return 0;
}

// Add new benchmarks here. Without arguments all of them run, otherwise the named ones.
Dictionary<string, Action> benchmarks = new()
{
    ["board"] = BoardBenchmark.Run,
    ["classic"] = ClassicBenchmark.Run,
    ["engine"] = EngineBenchmark.Run,
    ["pictures"] = PictureBenchmark.Run,
    ["server"] = ServerBenchmark.Run,
    ["skills"] = SkillBenchmark.Run,
    ["start"] = StartBenchmark.Run,
};

string[] wanted = args.Length > 0 ? args : [.. benchmarks.Keys];
foreach (string name in wanted)
{
    if (!benchmarks.TryGetValue(name, out Action? run))
    {
        Console.Error.WriteLine($"There is no benchmark {name}, only {string.Join(", ", benchmarks.Keys)}.");
        return 1;
    }

    Console.WriteLine(name);
    run();
}

return 0;
