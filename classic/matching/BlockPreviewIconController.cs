namespace Gildbrook.Classic.Matching;

/// <summary>
/// A view for developers that treats the board as if groups of equal blocks made specials, instead of lines. Each block
/// shows the special that its group is large enough for, and specials that touch each other glow.
/// </summary>
public sealed class BlockPreviewIconController : Component, IController
{
    private static readonly (int MinBlocks, string Special)[] _sizes = [(10, GameDefine.UFO), (7, GameDefine.TNT), (5, GameDefine.ROCKET)];

    private bool _isOn;

    /// <summary>Turns the view on or off. While it is on, it is updated after each turn.</summary>
    public void Toggle()
    {
        _isOn = !_isOn;
        TurnCompleteController turns = GameManager.Instance.getController<TurnCompleteController>();
        if (_isOn)
            turns.AddEventListener(TurnCompleteController.TURN_COMPLETE_EVENT, Check);
        else
            turns.RemoveEventListener(TurnCompleteController.TURN_COMPLETE_EVENT, Check);
        Check("");
    }

    private void Check(string type)
    {
        MapDataManager map = MapDataManager.Instance;
        var seen = new HashSet<TileSlot>();
        foreach (TileSlot slot in map.GetAllSlots())
        {
            ShowNeighbours(map, slot);
            if (slot.getBlock() is not { } block || seen.Contains(slot))
                continue;

            List<TileSlot> cluster = map.GetCluster(slot, other => other.getBlock()?.code == block.code);
            seen.UnionWith(cluster);
            string special = _isOn
                ? _sizes.Where(size => cluster.Count >= size.MinBlocks).Select(static size => size.Special).FirstOrDefault("")
                : "";
            foreach (TileSlot member in cluster)
                member.getBlock()!.ChangePreviewIcon(special);
        }
    }

    private void ShowNeighbours(MapDataManager map, TileSlot slot)
    {
        if (_isOn
            && slot.getBlock() is SpecialBlock
            && map.GetAroundSixSlots(slot.col, slot.row).Any(static other => other.getBlock() is SpecialBlock))
            slot.AddAdjacencySpecialBlockEffect();
        else
            slot.RemoveAdjacencySpecialBlockEffect();
    }
}
