using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Lobby;

namespace Gildbrook.Game.Home.Slots;

/// <summary>The player drags the icon to its place. Then the items can be chosen.</summary>
internal sealed class UISlot_IconSelectConfirm : UISlotBase
{
    /// <summary>
    /// Last digits in the codes of the first career room and the first limited-time room. There, a finger shows what to
    /// do.
    /// </summary>
    private const int FirstRoomEnd = 11;

    private readonly Box _group;
    private readonly UIDragDrop _dragDrop;

    public UISlot_IconSelectConfirm(UIEpisodeSlotItem slotItem)
        : base(EnumEpisodeSlotState.IconSelectConfirm, slotItem)
    {
        (_group, _dragDrop) = UIDragDrop.Build(slotItem.MySlotInfo, OnDropSuccess);
        slotItem.Marks.Add(_group);
    }

    public override void OnEnter()
    {
        _group.Show();
        _group.LocalScale = new Vector3(0.5f, 0.5f, 1);
        _group.TweenScale(1, 0.3f).Ease(Ease.OutBack);
        _dragDrop.SetPosition();
        _dragDrop.SetEffects(hasFinger: GlobalFunctions.GetEpisodeCodeFromSlotID(SlotItem.MySlotInfo.slotID) % 10000 == FirstRoomEnd);
        BackButtonHandler.Instance.RegisterEvent(Cancel);
        UILobbyMain.SetDragging(true);
    }

    public override void OnExit()
    {
        _dragDrop.ReturnEffects();
        _group.Hide();
        UILobbyMain.SetDragging(false);
        if (BackButtonHandler.HasInstance)
            BackButtonHandler.Instance.RemoveEvent(Cancel);
    }

    private void Cancel() => SlotItem.Room.OnCancelSlotItemSelect();

    private void OnDropSuccess()
    {
        // A drag also ends when the back key removes the icon.
        if (SlotItem.currentState != EnumEpisodeSlotState.IconSelectConfirm)
            return;

        if (!DataManager.CurrentRooms.IsEnoughToSpendCoin(SlotItem.MySlotInfo.price))
        {
            TutorialManager.Abandon();
            SlotItem.ShowNotEnoughCoin();
            return;
        }

        SlotItem.App.Sound.Play(SoundNames.SFX_Slot_Drop);
        UILobbyMain.Instance?.ShowStartButtonArrow(false);
        SlotItem.ChangeState(EnumEpisodeSlotState.ItemSelectable);
        TutorialManager.MoveNextStep(Enum_TutorialCode.FirstSlot);
    }
}
