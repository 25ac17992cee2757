namespace Gildbrook.Classic.Board;

/// <summary>Creates tiles and ice from the codes of levels, and reuses returned ones.</summary>
public sealed class TileFactory : SingletonForSceneObject<TileFactory>
{
    private readonly Dictionary<string, Pool<Tile>> _pools = [];

    /// <exception cref="ArgumentException">No tile has that code.</exception>
    public Tile GetTileByName(string code)
    {
        if (PieceSpecs.All.getBlockSpec(PieceSpecs.SpecCodeOfTile(code)) is not { } spec || PoolOf(spec.templateObject) is not { } pool)
            throw new ArgumentException($"There is no tile for the code \"{code}\".");

        Tile tile = pool.Take(BlockBoard.Instance.Object);
        tile.SetData(spec);
        tile.SetOriginalCode(code);
        return tile;
    }

    public void ReturnTile(Tile tile) => _pools[tile.specData.templateObject].Return(tile);

    private Pool<Tile>? PoolOf(string template)
    {
        if (!_pools.TryGetValue(template, out Pool<Tile>? pool) && PieceTemplates.FindTile(template) is { } build)
            pool = _pools[template] = new Pool<Tile>(build);
        return pool;
    }
}
