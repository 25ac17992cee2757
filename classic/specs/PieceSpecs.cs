using Gildbrook.Engine.Storage;

namespace Gildbrook.Classic.Specs;

/// <summary>The game's tables of the classic board's pieces. Each is read on first use.</summary>
public static class PieceSpecs
{
    private static readonly AppState<BlockSpecDB?> _specs = new(static () => null);
    private static readonly AppState<ClassicCodeTables?> _codes = new(static () => null);
    private static readonly AppState<ShakeBoardData?> _shakes = new(static () => null);

    public static BlockSpecDB All => _specs.Value ??= BlockSpecDB.Read(ReadTable("blockSpec"));

    public static ClassicCodeTables Codes => _codes.Value ??= ClassicCodeTables.Read(ReadTable("blockCodeTable"));

    public static ShakeBoardData Shakes => _shakes.Value ??= ShakeBoardData.Read(ReadTable("shakeBoardData"));

    /// <summary>
    /// Returns the code that the tables use for a piece in a level: "ot" (wood) for "ot3", "R" (rocket) for "R0_b3".
    /// </summary>
    public static string SpecCodeOf(string code) => Codes.Blocks.GetDefaultCode(code) is { Length: > 0 } known ? known
        : code is ['R' or 'B' or 'T', ..] ? code[..1]
        : code;

    /// <summary>
    /// Returns the code that the tables use for a tile in a level: "th" (ice) for "th3", "tsf1" (armchair) for "tsf1x22".
    /// </summary>
    public static string SpecCodeOfTile(string code) => code switch
    {
        { Length: > 3 } when code[..4] is GameDefine.TILE_HIDE_SOFA_CODE1 or GameDefine.TILE_HIDE_SOFA_CODE2 => code[..4],
        ['t', 'h', _] => GameDefine.TILE_HIDE_COVER_CODE,
        _ => code,
    };

    private static string ReadTable(string name) => App.Current.Options.PackageFiles.ReadText($"classic/{name}.json")
        ?? throw new InvalidOperationException($"The table {name} is missing from the game's files.");
}
