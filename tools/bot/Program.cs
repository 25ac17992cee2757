using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Tools.Bot;

BotOptions options;
List<BotLevel> levels;
try
{
    options = BotOptions.Read(args);
    levels = options.IsClassic
        ? options.ReadClassicLevels().ConvertAll(static level => new BotLevel(level.gid, seed => ClassicBot.Play(level, seed)))
        : options.ReadLevels().ConvertAll(static level => new BotLevel(level.gid, seed => LevelBot.Play(level, seed)));
}
catch (ArgumentException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}

if (options.RenewedFolder is { } folder)
{
    foreach (string file in Directory.GetFiles(folder, "*.play"))
    {
        RecordedPlay play = RecordedPlay.Read(File.ReadAllText(file));
        play.Renew();
        File.WriteAllText(file, play.ToString());
    }

    return 0;
}

if (options.SoakMoves > 0)
    return SoakReport.Run(options.ReadLevels(), options.SoakMoves) > 0 ? 1 : 0;

int plays = 0;
int problems = 0;
foreach (BotLevel level in levels)
{
    LevelReport report = LevelReport.Play(level, options.Seeds);
    Console.WriteLine(report);
    foreach (PlayResult problem in report.Problems.Take(options.ShownProblems))
        Console.WriteLine($"      seed {problem.Seed}, move {problem.Moves}: {problem.Problem}");
    plays += report.Results.Count;
    problems += report.Problems.Count();
}

Console.WriteLine($"{plays} plays, {problems} problems");
return problems > 0 ? 1 : 0;
