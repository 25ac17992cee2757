namespace Gildbrook.Desktop;

internal static class Versions
{
    /// <summary>Three numbers, such as "1.23.0".</summary>
    public static string Current { get; } = typeof(Versions).Assembly.GetName().Version!.ToString(3);
}
