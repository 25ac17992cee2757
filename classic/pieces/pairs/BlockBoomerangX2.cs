namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Throws three boomerangs, each to a target of its own.</summary>
public sealed class BlockBoomerangX2 : BlockMix
{
    private const float BetweenThrows = 0.05f;

    public override void Run()
    {
        for (int i = 0; i < Boomerangs; i++)
            Later(i * BetweenThrows, ThrowBoomerang);
        Later(Boomerangs * BetweenThrows, DestroyFromTile);
    }
}
