using Gildbrook.Game.Puzzle.Play;

namespace Gildbrook.Game.Tests.Puzzle.Plays;

public sealed class RecordedPlayTests
{
    private static readonly string _folder = Path.Combine(AppContext.BaseDirectory, "puzzle", "plays");

    public static MatrixTheoryData<string, bool> Plays =>
        new(Directory.GetFiles(_folder, "*.play").Select(static file => Path.GetFileName(file)), [true, false]);

    [Theory]
    [MemberData(nameof(Plays))]
    public void A_level_played_as_before_ends_each_turn_as_before(string file, bool hasAudience)
    {
        string? difference = RecordedPlay.Read(File.ReadAllText(Path.Combine(_folder, file))).FindDifference(hasAudience);
        Assert.True(
            difference is null,
            $"{difference}\nIf a rule was changed on purpose: "
            + "dotnet run -c Release --project tools/bot -- --renew-plays tests/game/puzzle/plays");
    }
}
