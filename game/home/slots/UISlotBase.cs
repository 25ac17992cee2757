using Gildbrook.Game.Framework.States;

namespace Gildbrook.Game.Home.Slots;

/// <summary>What a slot is doing, and what a click on it means then.</summary>
internal abstract class UISlotBase(EnumEpisodeSlotState state, UIEpisodeSlotItem slotItem) : UIState((int)state)
{
    protected UIEpisodeSlotItem SlotItem { get; } = slotItem;
}
