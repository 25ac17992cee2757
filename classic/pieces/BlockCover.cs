namespace Gildbrook.Classic.Pieces;

/// <summary>A piece that covers another piece. It has no slot of its own and uses the slot of the covered piece.</summary>
public abstract class BlockCover : BlockObstacle
{
    /// <summary>The covered piece. Null when the cover has been removed from it.</summary>
    public Block? ConnectedBlock { get; private set; }

    public virtual void ConnectedParentBlock(Block block) => ConnectedBlock = block;

    /// <summary>
    /// Removes the cover with an effect. The effect also animates the covered piece, whose still picture is hidden
    /// meanwhile.
    /// </summary>
    protected void Vanish(TileSlot slot, string effect, string trigger)
    {
        Block below = ConnectedBlock!;
        below.DestroyBlockCover();
        below.HideIcon();
        Action showAgain = below.InThisLife(below.ShowIcon);
        Action free = FreeSlot(slot);
        EffectFactory.Instance.Show(effect, slot.Object, trigger: trigger, first: below.Icon.PictureName, onEnd: () =>
        {
            showAgain();
            free();
        });
    }

    /// <summary>
    /// Returns an action to be called when the removal of the cover has been shown. It checks whether the uncovered
    /// piece makes a match. Until it is called, the board isn't at rest.
    /// </summary>
    protected Action FreeSlot(TileSlot slot)
    {
        Hold hold = DropController.Instance.AddDropLockObject(this);
        return () =>
        {
            slot.ComboCheck();
            hold.Release();
        };
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        ConnectedBlock = null;
    }
}
