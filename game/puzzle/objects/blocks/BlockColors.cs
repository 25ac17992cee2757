namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>The names behind the colours 1 to 6; any other colour looks red.</summary>
public static class BlockColors
{
    private static readonly string[] _skins = ["block_red", "block_yellow", "block_green", "block_magenta", "block_navy", "block_blue"];
    private static readonly string[] _popEffects = ["REDPOP", "YELLOWPOP", "GREENPOP", "PURPLEPOP", "BLUEPOP", "PINKPOP"];

    private static readonly string[] _words = ["_RED", "_YELLOW", "_GREEN", "_MAGENTA", "_NAVY", "_BLUE"];

    public static string SkinOf(int color) => _skins[IndexOf(color)];

    public static string PopEffectOf(int color) => _popEffects[IndexOf(color)];

    /// <summary>Paint cans have their colour in the names of their clips.</summary>
    public static string BringdownClip(int color, string word) => $"BRINGDOWN{(color is >= 1 and <= 6 ? _words[color - 1] : "")}{word}";

    private static int IndexOf(int color) => color is >= 1 and <= 6 ? color - 1 : 0;
}
