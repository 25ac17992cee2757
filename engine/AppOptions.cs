using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;
using Gildbrook.Engine.Sound;
using Gildbrook.Engine.Storage;
using Gildbrook.Engine.Web;

namespace Gildbrook.Engine;

/// <summary>What the surroundings lend to an app. The defaults run it headless and in memory.</summary>
public sealed class AppOptions
{
    public ulong Seed { get; init; } = 1;

    /// <summary>Local time at the start of the run; from there the app's own clock counts.</summary>
    public DateTimeOffset StartTime { get; init; } = new(2027, 1, 4, 9, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Read in every tick instead of counting, for people: their machines sleep, and they set their clocks.
    /// </summary>
    public TimeProvider? Calendar { get; init; }

    /// <summary>The player's files.</summary>
    public IFileStore DataFiles { get; init; } = new MemoryFiles();

    /// <summary>Files that may be lost without harm: logs, downloaded content.</summary>
    public IFileStore CacheFiles { get; init; } = new MemoryFiles();

    /// <summary>Files shipped with the game; read only.</summary>
    public IFileStore PackageFiles { get; init; } = new MemoryFiles();

    public IPictureSource Pictures { get; init; } = new AnyPicture();

    public IFontSource Fonts { get; init; } = new MadeUpFonts();

    public ISpeaker Speaker { get; init; } = new SilentSpeaker();

    /// <summary>The way to every server. Whoever made it also disposes of it.</summary>
    public HttpMessageHandler Web { get; init; } = new NoWeb();

    /// <summary>Device and version facts for logs and requests.</summary>
    public DeviceFacts Device { get; set; } = new();

    /// <summary>Makes the random number that stands for a new installation.</summary>
    public Func<string> NewInstallationId { get; init; } = static () => "headless";

    /// <summary>
    /// Shows a page or a new letter in the player's own programs. Called only with links that <see cref="App.OpenLink"/> lets
    /// through. False when there is no such program.
    /// </summary>
    public Func<Uri, bool> OpenLink { get; init; } = static _ => true;

    /// <summary>Puts a text on the clipboard.</summary>
    public Action<string> CopyText { get; init; } = static _ => { };

    /// <summary>Gives the player a copy of a picture of his, under this name, and shows him where it is.</summary>
    public Action<string, byte[]> HandOverPicture { get; init; } = static (_, _) => { };

    /// <summary>Does work that nobody waits for, such as a log's writing, away from the app's thread; here at once.</summary>
    public Action<Action> InBackground { get; init; } = static work => work();

    /// <summary>
    /// False where a machine plays and nobody sees or hears it: sounds, passing effects and the ways of tweens are left out.
    /// What happens, and when, stays the same.
    /// </summary>
    public bool HasAudience { get; init; } = true;

    /// <summary>Two letters, such as "en" or "de".</summary>
    public string Language { get; init; } = "en";
}
