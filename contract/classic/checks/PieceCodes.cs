using System.Text.RegularExpressions;

namespace Gildbrook.Contract.Classic.Checks;

/// <summary>The codes allowed in levels.</summary>
internal static partial class PieceCodes
{
    public static bool IsBlock(string code) => Block().IsMatch(code);

    public static bool IsCover(string code) => Cover().IsMatch(code);

    public static bool IsTile(string code) => Tile().IsMatch(code);

    public static bool IsTileCover(string code) => TileCover().IsMatch(code);

    /// <summary>Whether the code can be a new block: a piece that falls, with a fixed colour if it has one.</summary>
    public static bool IsDrop(string code) => Drop().IsMatch(code);

    /// <summary>Whether the code is a rocket, TNT, boomerang or UFO.</summary>
    public static bool IsSpecial(string code) => code == GameDefine.UFO || code.Contains('_');

    /// <summary>Returns "b3" for a block or special of that colour, or an empty text for other pieces.</summary>
    public static string ColorOf(string code) => code.Length >= 2 && GameDefine.IsGeneralBlockCode(code[^2..]) ? code[^2..] : "";

    /// <summary>Whether the layout chooses the block's colour.</summary>
    public static bool IsRandom(string code) => code == GameDefine.BLOCK_RANDOM || code.EndsWith("_r", StringComparison.Ordinal);

    [GeneratedRegex(@"^(|bla|0|br|b[1-7]|(R[01r]|T|B)_(r|b[1-7])|UFO|ot[1-5]?|oto|ob[rg][1-5]|ocu[12]?|opo[1-5]|brf|och)\z")]
    private static partial Regex Block();

    [GeneratedRegex(@"^(b[1-7]|(R[01r]|T|B)_b[1-7]|UFO|brf)\z")]
    private static partial Regex Drop();

    [GeneratedRegex(@"^(oac[12]|opu[1-6]|oro[1-4]|obu)\z")]
    private static partial Regex Cover();

    [GeneratedRegex(@"^(tsp|twa|tpi|tsf1.(11|22|33)|tsf2.(21|42))\z")]
    private static partial Regex Tile();

    [GeneratedRegex(@"^th[1-3]\z")]
    private static partial Regex TileCover();
}
