namespace Gildbrook.Game.Home.Slots;

/// <summary>The slot can't be furnished yet, or its furniture was removed.</summary>
internal sealed class UISlot_NotActivated(UIEpisodeSlotItem slotItem) : UISlotBase(EnumEpisodeSlotState.NotActivated, slotItem)
{
    public override void OnEnter() => SlotItem.Icon.Hide();
}
