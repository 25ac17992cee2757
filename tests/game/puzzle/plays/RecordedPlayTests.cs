using Gildbrook.Game.Puzzle.Play;

namespace Gildbrook.Game.Tests.Puzzle.Plays;

public sealed class RecordedPlayTests
{
    private static readonly string _folder = Path.Combine(AppContext.BaseDirectory, "puzzle", "plays");

    public static TheoryData<string> Files => [.. Directory.GetFiles(_folder, "*.play").Select(static file => Path.GetFileName(file))];

    /// <summary>After a rule was changed on purpose: dotnet run --project tools/bot -- --renew-plays tests/game/puzzle/plays</summary>
    [Theory]
    [MemberData(nameof(Files))]
    public void A_level_played_as_before_ends_each_turn_as_before(string file) =>
        Assert.Null(RecordedPlay.Read(File.ReadAllText(Path.Combine(_folder, file))).FindDifference());
}
