using Gildbrook.Contract.Player;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home.Slots;

/// <summary>The icon invites the player to furnish the slot.</summary>
internal sealed class UISlot_IconActivated(UIEpisodeSlotItem slotItem) : UISlotBase(EnumEpisodeSlotState.IconActivated, slotItem)
{
    public override void OnEnter() => SlotItem.Icon.Appear();

    public override void OnExit() => SlotItem.Icon.Hide();

    public override void OnAction()
    {
        SlotItem.App.Sound.Play(SoundNames.SFX_Slot_Click);
        AppEventManager.AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType.Slot);
        TutorialManager.MoveNextStep(Enum_TutorialCode.FirstSlot);
        SlotItem.ChangeState(EnumEpisodeSlotState.IconSelectConfirm);
    }
}
