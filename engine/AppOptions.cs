using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;
using Gildbrook.Engine.Sound;
using Gildbrook.Engine.Storage;
using Gildbrook.Engine.Web;

namespace Gildbrook.Engine;

/// <summary>
/// The services and start values that an app is given. With the defaults it runs without a window and in memory.
/// </summary>
public sealed class AppOptions
{
    public ulong Seed { get; init; } = 1;

    /// <summary>Local time at the start of the run. The app's own clock counts from it.</summary>
    public DateTimeOffset StartTime { get; init; } = new(2027, 1, 4, 9, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Source of the local time, read in every tick. The real game sets it, because the computer may sleep and its
    /// clock may be changed. When null, the app counts the time itself, from <see cref="StartTime"/>.
    /// </summary>
    public TimeProvider? Calendar { get; init; }

    /// <summary>The player's files.</summary>
    public IFileStore DataFiles { get; init; } = new MemoryFiles();

    /// <summary>Files that can be deleted without harm: logs, downloaded content.</summary>
    public IFileStore CacheFiles { get; init; } = new MemoryFiles();

    /// <summary>Files shipped with the game; read only.</summary>
    public IFileStore PackageFiles { get; init; } = new MemoryFiles();

    public IPictureSource Pictures { get; init; } = new AnyPicture();

    public IFontSource Fonts { get; init; } = new MadeUpFonts();

    public ISpeaker Speaker { get; init; } = new SilentSpeaker();

    /// <summary>The handler behind all web requests. Its creator disposes of it.</summary>
    public HttpMessageHandler Web { get; init; } = new NoWeb();

    /// <summary>Device and version facts for logs and requests.</summary>
    public DeviceFacts Device { get; set; } = new();

    /// <summary>Creates the random id of a new installation.</summary>
    public Func<string> NewInstallationId { get; init; } = static () => "headless";

    /// <summary>
    /// Opens a web page or a new e-mail in the player's own programs. Called only with links that
    /// <see cref="App.OpenLink"/> allows. Returns false when there is no such program.
    /// </summary>
    public Func<Uri, bool> OpenLink { get; init; } = static _ => true;

    /// <summary>Puts a text on the clipboard.</summary>
    public Action<string> CopyText { get; init; } = static _ => { };

    /// <summary>Saves a picture under this file name in the player's pictures folder, and opens that folder.</summary>
    public Action<string, byte[]> HandOverPicture { get; init; } = static (_, _) => { };

    /// <summary>
    /// Runs work on another thread when nothing waits for its result, such as writing the log. By default, the work
    /// runs at once on the calling thread.
    /// </summary>
    public Action<Action> InBackground { get; init; } = static work => work();

    /// <summary>
    /// False for automated runs that nobody watches. They skip sounds, short effects and the intermediate steps of
    /// tweens. Game events and their times don't change.
    /// </summary>
    public bool HasAudience { get; init; } = true;

    /// <summary>Two-letter language code, such as "en" or "de".</summary>
    public string Language { get; init; } = "en";
}
