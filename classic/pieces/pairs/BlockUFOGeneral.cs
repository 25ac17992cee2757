namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Hits every block of its colour at once. A UFO swapped with a block goes off itself, so only the cheats make this one.</summary>
public sealed class BlockUFOGeneral : BlockMix
{
    public override void Run()
    {
        bool paints = MapDataManager.Instance.IsSplashTile(ConnectedSlot!);
        TileSlot[] targets = [.. Colours.Find(Matching_Code, static block => block.IsMatchingBlock).Select(static block => block.ConnectedSlot!)];
        foreach (TileSlot slot in targets)
            slot.OnDamageBy(this);
        DestroyFromTile();
        foreach (TileSlot slot in paints ? targets : [])
            slot.AddSplashTile();
    }
}
