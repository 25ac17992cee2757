namespace Gildbrook.Tools.Assets;

public static class Faults
{
    /// <summary>Returns the errors in the sources, written for their author. Empty for an error of the tool itself.</summary>
    public static List<string> Find(Exception exception) => exception switch
    {
        AggregateException several => [.. several.Flatten().InnerExceptions.SelectMany(Find)],
        InvalidDataException or FileNotFoundException or DirectoryNotFoundException => [exception.Message],
        _ => [],
    };
}
