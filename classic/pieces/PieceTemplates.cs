using System.Collections.Frozen;

namespace Gildbrook.Classic.Pieces;

/// <summary>The class of each kind of piece, by the name that its spec gives as template. A new class needs its line here.</summary>
public static class PieceTemplates
{
    private static readonly FrozenDictionary<string, Func<Block>> _blocks = new Dictionary<string, Func<Block>>
    {
        [nameof(GeneralBlock)] = static () => new GeneralBlock(),
    }.ToFrozenDictionary();

    private static readonly FrozenDictionary<string, Func<Tile>> _tiles = new Dictionary<string, Func<Tile>>
    {
        [nameof(TileSplash)] = static () => new TileSplash(),
        [nameof(TileHideCover)] = static () => new TileHideCover(),
        [nameof(TileHideSofa)] = static () => new TileHideSofa(),
    }.ToFrozenDictionary();

    public static Func<Block>? FindBlock(string name) => _blocks.GetValueOrDefault(name);

    public static Func<Tile>? FindTile(string name) => _tiles.GetValueOrDefault(name);

    /// <summary>The first code of a level that no class stands for, or null.</summary>
    public static string? FindUnknown(LevelData level)
    {
        var layout = new LevelLayout(level);
        IEnumerable<string> blocks = layout.Blocks.Where(static code => code is not ("" or GameDefine.BLOCK_NONE or GameDefine.BLOCK_LOCKED or GameDefine.BLOCK_RANDOM))
            .Concat(layout.BlockCovers.Select(static cover => cover.Code));
        IEnumerable<string> tiles = layout.Tiles.Concat(layout.TileCovers).Select(static tile => tile.Code);
        return blocks.FirstOrDefault(static code => !HasClass(PieceSpecs.SpecCodeOf(code), _blocks))
            ?? tiles.FirstOrDefault(static code => !HasClass(PieceSpecs.SpecCodeOfTile(code), _tiles));
    }

    private static bool HasClass<T>(string specCode, FrozenDictionary<string, T> classes) =>
        PieceSpecs.All.getBlockSpec(specCode) is { } spec && classes.ContainsKey(spec.templateObject);
}
