namespace Gildbrook.Tools.Assets;

/// <summary>Waits for other programs that use the files of a build.</summary>
internal static class SharedFiles
{
    private static readonly TimeSpan _longestBuild = TimeSpan.FromMinutes(5);
    private static readonly TimeSpan _longestScan = TimeSpan.FromSeconds(5);

    /// <summary>Waits until no other build has locked the file. The lock ends when the stream is closed.</summary>
    public static FileStream Lock(string file)
    {
        FileStream? held = null;
        Retry(() => held = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), _longestBuild);
        return held!;
    }

    /// <summary>Moves a folder. Windows refuses that while a program, such as a virus scanner, has one of its files open.</summary>
    public static void MoveFolder(string from, string to) => Retry(() => Directory.Move(from, to), _longestScan);

    private static void Retry(Action action, TimeSpan longest)
    {
        DateTime end = DateTime.UtcNow + longest;
        while (true)
        {
            try
            {
                action();
                return;
            }
            catch (IOException) when (DateTime.UtcNow < end)
            {
                Thread.Sleep(100);
            }
        }
    }
}
