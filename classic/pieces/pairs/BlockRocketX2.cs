namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Clears its column and its row.</summary>
public sealed class BlockRocketX2 : BlockMix
{
    public override void Run()
    {
        LaunchRocket(BLOCK_ROCKET_DIRECTION.COL);
        LaunchRocket(BLOCK_ROCKET_DIRECTION.ROW);
        DestroyFromTile();
    }
}
