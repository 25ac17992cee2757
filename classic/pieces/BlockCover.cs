namespace Gildbrook.Classic.Pieces;

/// <summary>Lies on another piece and has no slot of its own: it acts through that of the piece below.</summary>
public abstract class BlockCover : BlockObstacle
{
    /// <summary>Null once the cover lies on nothing.</summary>
    public Block? ConnectedBlock { get; private set; }

    public virtual void ConnectedParentBlock(Block block) => ConnectedBlock = block;

    /// <summary>Leaves with an effect that shows the piece below in motion, in place of its still picture.</summary>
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

    /// <summary>For the moment when the end of the cover has been seen: the piece below may match then. The board doesn't rest before.</summary>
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
