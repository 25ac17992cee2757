using Gildbrook.Game.Framework;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home.Slots;

/// <summary>The slot is furnished. A click lets the player choose another item for free.</summary>
internal sealed class UISlot_ItemSelected(UIEpisodeSlotItem slotItem) : UISlotBase(EnumEpisodeSlotState.ItemSelected, slotItem)
{
    public override void OnEnter() => SlotItem.Icon.Hide();

    public override void OnAction()
    {
        SlotItem.App.Sound.Play(SoundNames.SFX_Slot_Click);
        AppEventManager.AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType.Object);
        SlotItem.ChangeState(EnumEpisodeSlotState.ItemSelectable);
    }
}
