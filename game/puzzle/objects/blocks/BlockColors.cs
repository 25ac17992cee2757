namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>Names of the colours 1 to 6 in pictures and clips. Any other colour uses red.</summary>
public static class BlockColors
{
    public static readonly IReadOnlyList<string> Names = ["red", "yellow", "green", "magenta", "navy", "blue"];
    public static readonly IReadOnlyList<string> Skins = [.. Names.Select(static name => $"block_{name}")];

    private static readonly string[] _popEffects = ["REDPOP", "YELLOWPOP", "GREENPOP", "PURPLEPOP", "BLUEPOP", "PINKPOP"];
    private static readonly string[] _words = [.. Names.Select(static name => $"_{name.ToUpperInvariant()}")];

    public static string SkinOf(int color) => Skins[IndexOf(color)];

    public static string PopEffectOf(int color) => _popEffects[IndexOf(color)];

    /// <summary>Returns the name of a paint can's clip, which contains the colour.</summary>
    public static string BringdownClip(int color, string word) => $"BRINGDOWN{(color is >= 1 and <= 6 ? _words[color - 1] : "")}{word}";

    private static int IndexOf(int color) => color is >= 1 and <= 6 ? color - 1 : 0;
}
