namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>
/// A piece made from two swapped specials. It appears in the slot to which the player moved the first one. Hits
/// don't activate it.
/// </summary>
public abstract class BlockMix : SpecialBlock
{
    /// <summary>Number of boomerangs that are thrown when one of the two specials is a boomerang.</summary>
    protected const int BoomerangCount = 3;

    private (string Code, string Colour)[] _swapped = [];

    /// <summary>The slot to which the player moved a special. The combined piece appears there.</summary>
    protected TileSlot SelectedSlot { get; private set; } = null!;

    protected TileSlot SubSlot { get; private set; } = null!;

    /// <summary>The direction of the swapped rocket. COL if neither special was a rocket.</summary>
    protected BLOCK_ROCKET_DIRECTION RocketDirection { get; private set; }

    /// <summary>Stores what is needed of the two specials. Must be called while both are still on the board.</summary>
    public void SetMixTargets(Block selected, Block sub, TileSlot selectedSlot, TileSlot subSlot)
    {
        (SelectedSlot, SubSlot) = (selectedSlot, subSlot);
        _swapped = [(selected.code, selected.Matching_Code), (sub.code, sub.Matching_Code)];
        RocketDirection = (selected as BlockRocket ?? sub as BlockRocket)?.Direction ?? BLOCK_ROCKET_DIRECTION.COL;
    }

    /// <summary>Starts the combined attack. Called when the two specials have merged.</summary>
    public abstract override void Run();

    public override void OnDamageBy(Block? attacker)
    {
    }

    public override void SetIcon(string spriteName) => HideIcon();

    public override void GiveWayTo(SpecialBlock special)
    {
    }

    /// <summary>Returns the colour of the swapped special with the given code.</summary>
    protected string ColourOf(string kind) => Array.Find(_swapped, piece => piece.Code == kind).Colour;

    /// <summary>Removes the piece from the board.</summary>
    protected void DestroyFromTile() => BlockFactory.Instance.ReturnBlock(this);

    /// <summary>Runs an action after some seconds. The board isn't at rest before that.</summary>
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
