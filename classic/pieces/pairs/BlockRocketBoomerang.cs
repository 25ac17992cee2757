namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Made from a rocket and a boomerang. Throws three boomerangs and launches the rocket.</summary>
public sealed class BlockRocketBoomerang : BlockMix
{
    public override void Run()
    {
        for (int i = 0; i < BoomerangCount; i++)
            ThrowBoomerang();
        LaunchRocket(RocketDirection);
        DestroyFromTile();
    }
}
