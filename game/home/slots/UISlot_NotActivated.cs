namespace Gildbrook.Game.Home.Slots;

/// <summary>Not to be furnished yet, or nothing is left of it.</summary>
internal sealed class UISlot_NotActivated(UIEpisodeSlotItem slotItem) : UISlotBase(EnumEpisodeSlotState.NotActivated, slotItem)
{
    public override void OnEnter() => SlotItem.Icon.Hide();
}
