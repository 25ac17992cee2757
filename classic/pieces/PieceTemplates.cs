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
}
