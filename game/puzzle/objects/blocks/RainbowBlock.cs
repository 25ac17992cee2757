namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>Clears one colour: that of the block it was swapped with, or one that its skill chooses. It stays until the skill is done.</summary>
public sealed class RainbowBlock() : SpecialBlockBase(E_Blocktype.RAINBOW, Properties.RAINBOW_BLOCK)
{
    private bool _isDone;

    public override void SetParam(GameBoardObjectParameter? param)
    {
        base.SetParam(param);
        color = 0;
    }

    public override void SetPop(bool affectnear, bool byskill)
    {
        base.SetPop(affectnear: false, byskill: false);
        if (GeneralState != E_BlockState.POPPING)
            return;

        color = State.PickColorFromDropTable();
        GeneralState = E_BlockState.HOLDINGBYSKILL;
    }

    /// <summary>Called by the skill at its end. A rainbow that was hit has been counted already.</summary>
    public void SetDone()
    {
        if (_isDone)
            return;

        _isDone = true;
        SetTerminate(iscollect: health > 0);
    }

    protected override void SetSwapStateComplete()
    {
        IsFurtherActionPrevented = true;
        base.SetSwapStateComplete();
        GoOff();
        GeneralState = E_BlockState.HOLDINGBYSKILL;
    }
}
