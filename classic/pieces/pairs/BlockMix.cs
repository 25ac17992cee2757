namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Two specials that were swapped, as one piece in the slot of the moved one. Hits don't set it off.</summary>
public abstract class BlockMix : SpecialBlock
{
    /// <summary>That a pair with a boomerang throws.</summary>
    protected const int Boomerangs = 3;

    private (string Code, string Colour)[] _swapped = [];

    /// <summary>Of the piece that the player moved; the combination stands there.</summary>
    protected TileSlot SelectedSlot { get; private set; } = null!;

    protected TileSlot SubSlot { get; private set; } = null!;

    /// <summary>The rocket's, if there was one.</summary>
    protected BLOCK_ROCKET_DIRECTION RocketDirection { get; private set; }

    /// <summary>Called while both pieces are still there.</summary>
    public void SetMixTargets(Block selected, Block sub, TileSlot selectedSlot, TileSlot subSlot)
    {
        (SelectedSlot, SubSlot) = (selectedSlot, subSlot);
        _swapped = [(selected.code, selected.Matching_Code), (sub.code, sub.Matching_Code)];
        RocketDirection = (selected as BlockRocket ?? sub as BlockRocket)?.Direction ?? BLOCK_ROCKET_DIRECTION.COL;
    }

    /// <summary>Starts it, once the two have merged.</summary>
    public abstract override void Run();

    public override void OnDamageBy(Block? attacker)
    {
    }

    public override void OnDamageByItem()
    {
    }

    public override void SetIcon(string spriteName) => HideIcon();

    public override void GiveWayTo(SpecialBlock special)
    {
    }

    /// <summary>Of the swapped piece of that kind.</summary>
    protected string ColourOf(string kind) => Array.Find(_swapped, piece => piece.Code == kind).Colour;

    /// <summary>Leaves the board.</summary>
    protected void DestroyFromTile() => BlockFactory.Instance.ReturnBlock(this);

    /// <summary>Runs later in this piece's life, and keeps the board from resting until then.</summary>
    protected void Later(float seconds, Action action)
    {
        Hold hold = DropController.Instance.AddDropLockObject(this);
        BlockBoard.Instance.After(seconds, () =>
        {
            action();
            hold.Release();
        });
    }

    protected void ThrowBoomerang() => BlockBoomerang.Throw(Matching_Code, col, row);

    protected void LaunchRocket(BLOCK_ROCKET_DIRECTION direction)
    {
        var rocket = (BlockRocket)BlockFactory.Instance.GetBlock(GameDefine.ROCKET);
        rocket.SetDirection(direction);
        rocket.SetMatchingCode(Matching_Code);
        rocket.Run(col, row);
    }
}
