using System.Reflection;

namespace Gildbrook.Content;

/// <summary>Where the built assets are: beside a published program, else where the build put them.</summary>
public static class ContentFolder
{
    /// <summary>What ships with the game.</summary>
    public static string Path { get; } = Find("content");

    /// <summary>What its server offers.</summary>
    public static string ServedPath { get; } = Find("served");

    private static string Find(string folder)
    {
        string published = System.IO.Path.Combine(AppContext.BaseDirectory, folder);
        return Directory.Exists(published)
            ? published
            : typeof(ContentFolder).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(data => data.Key == folder).Value!;
    }
}
