namespace Gildbrook.Tools.Assets;

public static class Faults
{
    /// <summary>What is wrong with the sources, said for their author; empty for a fault of the tool itself.</summary>
    public static List<string> Find(Exception exception) => exception switch
    {
        AggregateException several => [.. several.Flatten().InnerExceptions.SelectMany(Find)],
        InvalidDataException or FileNotFoundException or DirectoryNotFoundException => [exception.Message],
        _ => [],
    };
}
