namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Throws three boomerangs and launches the rocket.</summary>
public sealed class BlockRocketBoomerang : BlockMix
{
    public override void Run()
    {
        for (int i = 0; i < Boomerangs; i++)
            ThrowBoomerang();
        LaunchRocket(RocketDirection);
        DestroyFromTile();
    }
}
