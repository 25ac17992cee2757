using System.Reflection;

namespace Gildbrook.Content;

/// <summary>Where the built assets are: beside a published program, else where the build put them.</summary>
public static class ContentFolder
{
    public static string Path { get; } = Find();

    private static string Find()
    {
        string published = System.IO.Path.Combine(AppContext.BaseDirectory, "content");
        return Directory.Exists(published)
            ? published
            : typeof(ContentFolder).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
                .First(static data => data.Key == nameof(ContentFolder)).Value!;
    }
}
