using Gildbrook.Game.Framework.States;

namespace Gildbrook.Game.Home.Slots;

/// <summary>A state of a slot, with its reaction to a click.</summary>
internal abstract class UISlotBase(EnumEpisodeSlotState state, UIEpisodeSlotItem slotItem) : UIState((int)state)
{
    protected UIEpisodeSlotItem SlotItem { get; } = slotItem;
}
