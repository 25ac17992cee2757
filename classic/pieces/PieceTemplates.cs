using System.Collections.Frozen;

namespace Gildbrook.Classic.Pieces;

/// <summary>Creates pieces by the template name in their spec. Each new class of pieces needs an entry here.</summary>
public static class PieceTemplates
{
    private static readonly FrozenDictionary<string, Func<Block>> _blocks = new Dictionary<string, Func<Block>>
    {
        [nameof(GeneralBlock)] = static () => new GeneralBlock(),
        [nameof(BlockRocket)] = static () => new BlockRocket(),
        [nameof(BlockTNT)] = static () => new BlockTNT(),
        [nameof(BlockUFO)] = static () => new BlockUFO(),
        [nameof(BlockBoomerang)] = static () => new BlockBoomerang(),
        [nameof(BlockRocketX2)] = static () => new BlockRocketX2(),
        [nameof(BlockTNTX2)] = static () => new BlockTNTX2(),
        [nameof(BlockBoomerangX2)] = static () => new BlockBoomerangX2(),
        [nameof(BlockTNT_Rocket)] = static () => new BlockTNT_Rocket(),
        [nameof(BlockRocketBoomerang)] = static () => new BlockRocketBoomerang(),
        [nameof(BlockTNTBoomerang)] = static () => new BlockTNTBoomerang(),
        [nameof(BlockUFO_Rocket)] = static () => new BlockUFO_Rocket(),
        [nameof(BlockUFO_TNT)] = static () => new BlockUFO_TNT(),
        [nameof(BlockUFO_Boomerang)] = static () => new BlockUFO_Boomerang(),
        [nameof(BlockUFOX2)] = static () => new BlockUFOX2(),
        [nameof(BlockUFOGeneral)] = static () => new BlockUFOGeneral(),
        [nameof(BlockWood)] = static () => new BlockWood(),
        [nameof(BlockBrickRed)] = static () => new BlockBrickRed(),
        [nameof(BlockBrickGray)] = static () => new BlockBrickGray(),
        [nameof(BlockCushion)] = static () => new BlockCushion(),
        [nameof(BlockPopCorn)] = static () => new BlockPopCorn(),
        [nameof(BlockToaster)] = static () => new BlockToaster(),
        [nameof(BlockCherry)] = static () => new BlockCherry(),
        [nameof(BlockFlamingo)] = static () => new BlockFlamingo(),
        [nameof(BlockAcrylic)] = static () => new BlockAcrylic(),
        [nameof(BlockBubble)] = static () => new BlockBubble(),
        [nameof(BlockPudding)] = static () => new BlockPudding(),
        [nameof(BlockRope)] = static () => new BlockRope(),
    }.ToFrozenDictionary();

    private static readonly FrozenDictionary<string, Func<Tile>> _tiles = new Dictionary<string, Func<Tile>>
    {
        [nameof(TileSplash)] = static () => new TileSplash(),
        [nameof(TilePipe)] = static () => new TilePipe(),
        [nameof(TileWater)] = static () => new TileWater(),
        [nameof(TileHideCover)] = static () => new TileHideCover(),
        [nameof(TileHideSofa)] = static () => new TileHideSofa(),
    }.ToFrozenDictionary();

    public static Func<Block>? FindBlock(string name) => _blocks.GetValueOrDefault(name);

    public static Func<Tile>? FindTile(string name) => _tiles.GetValueOrDefault(name);

    /// <summary>Returns the first piece code in the level for which there is no class, or null.</summary>
    public static string? FindUnknown(LevelData level)
    {
        var layout = new LevelLayout(level);
        IEnumerable<string> blocks = layout.Blocks.Where(
            static code => code is not ("" or GameDefine.BLOCK_NONE or GameDefine.BLOCK_LOCKED or GameDefine.BLOCK_RANDOM))
            .Concat(layout.BlockCovers.Select(static cover => cover.Code));
        IEnumerable<string> tiles = layout.Tiles.Concat(layout.TileCovers).Select(static tile => tile.Code);
        return blocks.FirstOrDefault(static code => !HasClass(PieceSpecs.SpecCodeOf(code), _blocks))
            ?? tiles.FirstOrDefault(static code => !HasClass(PieceSpecs.SpecCodeOfTile(code), _tiles));
    }

    private static bool HasClass<T>(string specCode, FrozenDictionary<string, T> classes) =>
        PieceSpecs.All.getBlockSpec(specCode) is { } spec && classes.ContainsKey(spec.templateObject);
}
