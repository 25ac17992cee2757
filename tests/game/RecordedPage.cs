namespace Gildbrook.Game.Tests;

/// <summary>
/// Pages in the folders of the tests that describe the game for people. A test compares them with what the game does now, or
/// writes them anew.
/// </summary>
internal static class RecordedPage
{
    private static readonly bool _isRenewing = Environment.GetEnvironmentVariable("GILDBROOK_RENEW_JOURNEYS") == "1";

    /// <summary>While pages are written anew, they are read from the sources. The build's copies may lack the latest lines.</summary>
    private static readonly string _root = _isRenewing ? Path.Combine(AppContext.BaseDirectory, "../../..") : AppContext.BaseDirectory;

    /// <summary>Returns the names of all pages of a kind, for example of "*.journey".</summary>
    public static IEnumerable<string> FindAll(string folder, string pattern) =>
        Directory.GetFiles(Path.Combine(_root, folder), pattern).Select(static file => Path.GetFileName(file));

    public static string Read(string folder, string file) => File.ReadAllText(Path.Combine(_root, folder, file)).ReplaceLineEndings("\n");

    /// <summary>Returns the page as it is now. Fails if it has changed, unless pages are written anew.</summary>
    /// <param name="describe">Gets the page as it was, and returns it as it is now.</param>
    public static string Check(string folder, string file, Func<string, string> describe)
    {
        string before = Read(folder, file);
        string now = describe(before);
        if (_isRenewing)
            File.WriteAllText(Path.Combine(_root, folder, file), now);
        else
            Assert.True(now == before, Compare(before.Split('\n'), now.Split('\n')));
        return now;
    }

    /// <summary>Describes the first difference and the action before it.</summary>
    private static string Compare(string[] before, string[] now)
    {
        int line = before.Zip(now).TakeWhile(static pair => pair.First == pair.Second).Count();
        return $"""
            {now.Take(line + 1).LastOrDefault(static line => line.StartsWith('>'))}
            Before: {before.ElementAtOrDefault(line)}
            Now:    {now.ElementAtOrDefault(line)}
            If this was changed on purpose, run this test again with GILDBROOK_RENEW_JOURNEYS=1, and read what it has changed in
            the files. "git diff --word-diff" shows it.
            """;
    }
}
