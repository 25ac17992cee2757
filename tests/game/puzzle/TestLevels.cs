using Gildbrook.Content;
using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Levels.Text;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Tests.Puzzle;

/// <summary>Reads levels in the same text format as those of the campaign.</summary>
internal static class TestLevels
{
    public static LevelLegend Legend { get; } = LevelLegend.Read(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "legend.txt")));

    /// <summary>All shipped levels, including the practice boards after the campaign.</summary>
    public static IReadOnlyList<LevelDataByFNW> Shipped { get; } = LevelCatalogue.ReadAll(new DiskFiles(ContentFolder.Path));

    public static GameLevelData Read(string text) => GameLevelData.Read(Compile(text));

    public static LevelDataByFNW Compile(string text)
    {
        var source = new LevelSource("900.level", text, Legend);
        return LevelCompiler.Compile(source) ?? throw new InvalidOperationException(string.Join('\n', source.Faults));
    }

    /// <summary>A rectangle of blocks in random colours.</summary>
    public static GameLevelData Open(int columns, int rows, int moves = 20, string goals = "999 blocks") =>
        Read($"moves {moves}\ncolours red yellow green magenta navy\ngoals {goals}\n\nboard\n"
            + string.Join('\n', Enumerable.Repeat(string.Join(' ', Enumerable.Repeat("o", columns)), rows)));

    /// <summary>
    /// A board of four colours with only one possible match, in the upper left corner. Red and blue are free for tests
    /// to use.
    /// </summary>
    public static GameLevelData Calm(int columns, int rows, string goals = "999 blocks")
    {
        const string Colors = "ygmn";
        IEnumerable<string> lines = Enumerable.Range(0, rows)
            .Select(
                row => string.Join(
                    ' ',
                    Enumerable
                        .Range(0, columns)
                        .Select(column => (column, row) == (1, 0) ? 'y' : Colors[(column + (2 * row)) % Colors.Length])));
        return Read($"moves 20\ncolours red yellow green magenta navy\ngoals {goals}\n\nboard\n{string.Join('\n', lines)}");
    }

    /// <summary>
    /// A board with one possible match in the upper left corner. The lowest row is a belt that moves to the right.
    /// </summary>
    public static GameLevelData Belt() => Read("""
        moves 20
        colours red yellow green magenta navy
        goals 999 blocks

        board
        y y m n y g m n
        m n y g m n y g
        y g m n y g m n
        m n y g m n y g
        y g m n y g m n
        m n y g m n y g

        belt
        . . . . . . . .
        . . . . . . . .
        . . . . . . . .
        . . . . . . . .
        . . . . . . . .
        > > > > > > > >
        """);
}
