/*
 * Turns the command line into bots, then does one job: renewing recorded plays, a soak run, or
 * playing each level with the requested seeds. The first that applies wins, in that order. The
 * exit code is 0 for success, 1 for problems found and 2 for rejected arguments.
 */
using Gildbrook.Classic.Play;
using Gildbrook.Contract.Levels;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Tools.Bot;

// Limits the lines printed per level, not the count: a level with 5 problems prints 3 but adds 5
// to the total.
const int ShownProblems = 3;
if (args is ["--help"])
{
    Console.WriteLine(BotOptions.Help);
    return 0;
}

BotOptions options;
List<LevelBot> bots;
try
{
    options = BotOptions.Read(args);
    if (options.IsMixed)
        bots = [new LevelBot(0, MixedLevel.Start)];
    else if (options.IsClassic)
        bots = options.ReadClassicLevels().ConvertAll(static level => new LevelBot(level.gid, app => new BoardPlay(app, level)));
    else
        bots = options.ReadLevels().ConvertAll(MakeLiveBot);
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
        // Overwrites the recording in place, so the previous one is lost.
        File.WriteAllText(file, play.ToString());
    }

    return 0;
}

if (options.SoakMoves > 0)
    return SoakReport.Run(options.ReadLevels(), options.SoakMoves) > 0 ? 1 : 0;

int plays = 0;
int problems = 0;
foreach (LevelBot bot in bots)
{
    LevelReport report = LevelReport.Play(bot, options.Seeds);
    Console.WriteLine(report);
    foreach (PlayResult problem in report.Problems.Take(ShownProblems))
        Console.WriteLine($"      seed {problem.Seed}, move {problem.Moves}: {problem.Problem}");
    plays += report.Results.Count;
    problems += report.Problems.Count();
}

Console.WriteLine($"{plays} plays, {problems} problems");
return problems > 0 ? 1 : 0;

// The level data is read inside the factory, so each call reads it again for its own play.
static LevelBot MakeLiveBot(LevelDataByFNW level) =>
    new(level.gid, app => new LevelPlay(app, GameLevelData.Read(level), isCounted: true));
