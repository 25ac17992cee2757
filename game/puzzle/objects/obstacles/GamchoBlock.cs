using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Objects.Obstacles;

/// <summary>
/// A crate that belongs to a group, given by its colour. Breaking one releases all others of the group.
/// </summary>
public sealed class GamchoBlock() : StagedBlock(E_Blocktype.GAMCHO, Properties.GAMCHO_BLOCK)
{
    private bool _isReleased;
    private float _releaseTimer;

    public override void SetSkin()
    {
        base.SetSkin();
        Figure?.Skin = CrateFigure.PictureOf(color);
    }

    /// <summary>
    /// Removes the crate at once, for example when a truck runs over it. Releases the other crates of its group.
    /// </summary>
    public override void SetSoftTerminate()
    {
        BoardCell? cell = boardcell;
        base.SetSoftTerminate();
        if (cell is not null)
            ReleaseOthers(cell);
    }

    public override void PlayExternalPopAnimation() => App.Current.Sound.Play(SoundNames.SFX_CRATE);

    /// <summary>
    /// Counts one crate of each group, as the goal does. Others that are broken while the group is being released don't count.
    /// </summary>
    protected override void Count()
    {
        if (boardcell?.Board.GetBlocks(IsBrokenTwin).Count > 0)
            health = 0;
        else
            base.Count();

        bool IsBrokenTwin(BlockBase other) => other != this && other is GamchoBlock { health: <= 0 } && other.color == color;
    }

    protected override void UpdateGeneralState(float delta)
    {
        if (!_isReleased || GeneralState != E_BlockState.POPPING)
        {
            base.UpdateGeneralState(delta);
            return;
        }

        _releaseTimer -= delta;
        if (_releaseTimer < 0)
            Leave();
    }

    protected override void SetPoppingStateComplete()
    {
        if (health > 0)
        {
            GeneralState = E_BlockState.STABLE;
            PlayIdleAnimation();
            return;
        }

        _isReleased = true;
        Leave();
    }

    private void Leave()
    {
        if (boardcell is { } cell)
            ReleaseOthers(cell);
        LeaveCell();
        SetReadyToDispose();
    }

    private void ReleaseOthers(BoardCell cell)
    {
        bool hasReleased = false;
        foreach (BoardCell near in cell.listNearBoardCell)
            hasReleased |= near.block is GamchoBlock other && other.Release(color);
        if (hasReleased)
            return;

        List<BlockBase> all = cell.Board.GetBlocksByType(E_Blocktype.GAMCHO);
        App.Current.RulesRandom.Shuffle(all);
        _ = all.Exists(other => ((GamchoBlock)other).Release(color));
    }

    /// <summary>Releases the crate if it belongs to the group. It doesn't count as popped.</summary>
    private bool Release(int group)
    {
        if (_isReleased || color != group || (GeneralState == E_BlockState.POPPING && health <= 0))
            return false;

        health = 0;
        _isReleased = true;
        _releaseTimer = GameEngineConfig.GAMCHO_RELEASE_DELAY_TIME;
        GeneralState = E_BlockState.POPPING;
        PlayOnce("RELEASE");
        PlayExternalPopAnimation();
        return true;
    }
}
