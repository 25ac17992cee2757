using System.Reflection;

namespace Gildbrook.Content;

/// <summary>Finds the built assets: beside a published program, or else in the output of the build.</summary>
public static class ContentFolder
{
    /// <summary>Files shipped with the game.</summary>
    public static string Path { get; } = Find("content");

    /// <summary>Files offered by the game's server.</summary>
    public static string ServedPath { get; } = Find("served");

    private static string Find(string folder)
    {
        string published = System.IO.Path.Combine(AppContext.BaseDirectory, folder);
        return Directory.Exists(published)
            ? published
            : typeof(ContentFolder).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(data => data.Key == folder).Value!;
    }
}
