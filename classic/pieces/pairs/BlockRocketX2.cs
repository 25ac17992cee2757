namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Made from two rockets. Clears a column and a row.</summary>
public sealed class BlockRocketX2 : BlockMix
{
    public override void Run()
    {
        LaunchRocket(BLOCK_ROCKET_DIRECTION.COL);
        LaunchRocket(BLOCK_ROCKET_DIRECTION.ROW);
        DestroyFromTile();
    }
}
