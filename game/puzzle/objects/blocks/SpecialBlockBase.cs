namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>A block whose pop starts a skill: when the pop begins or, for some kinds, when it ends.</summary>
public abstract class SpecialBlockBase(E_Blocktype type, SpecialBlockPropertyBase property) : BlockBase(type, property)
{
    private readonly bool _isPostAffect = property.isPostAffect;
    private bool _hasGoneOff;

    /// <summary>Neither clip nor sound tells that the block was made. Those that a level starts with are silent anyway.</summary>
    protected virtual bool AppearsSilently => false;

    public override void SetSkin()
    {
        base.SetSkin();
        if (!State.IsLevelStarted || AppearsSilently)
            return;

        PlayMakeAnimation();
        PlayMakeSound();
    }

    protected override void SetPoppingState()
    {
        base.SetPoppingState();
        if (_isPostAffect || GeneralState != E_BlockState.POPPING || health > 0 || boardcell is not { } cell)
            return;

        GoOff();
        cell.Board.OnPoppedBySkill(cell);
    }

    protected override void SetPoppingStateComplete()
    {
        if (_isPostAffect && health <= 0)
            GoOff();
        base.SetPoppingStateComplete();
    }

    protected sealed override void GoOff()
    {
        if (_hasGoneOff || boardcell is not { } cell)
            return;

        _hasGoneOff = true;
        cell.Board.OnSpecialPop(cell, this);
    }
}
