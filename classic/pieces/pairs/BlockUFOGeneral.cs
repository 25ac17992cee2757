namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>
/// Hits every block of its colour at once. Only a cheat creates it: when a UFO is swapped with a block, the UFO itself
/// attacks.
/// </summary>
public sealed class BlockUFOGeneral : BlockMix
{
    public override void Run()
    {
        bool paints = MapDataManager.Instance.IsSplashTile(ConnectedSlot!);
        TileSlot[] targets =
        [
            .. Colours.Find(Matching_Code, static block => block.IsMatchingBlock).Select(static block => block.ConnectedSlot!),
        ];
        foreach (TileSlot slot in targets)
            slot.OnDamageBy(this);
        DestroyFromTile();
        foreach (TileSlot slot in paints ? targets : [])
            slot.AddSplashTile();
    }
}
