namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>A suggested move with the blocks that take part in it.</summary>
public sealed record HintSet(E_MATCHTYPE matchType, IReadOnlyList<BlockBase> Blocks)
{
    public void HintOn()
    {
        foreach (BlockBase block in Blocks)
            block.PlayHintAnimation();
    }

    public void HintOff()
    {
        foreach (BlockBase block in Blocks)
        {
            if (block.GeneralState == E_BlockState.STABLE)
                block.PlayIdleAnimation();
        }
    }
}
