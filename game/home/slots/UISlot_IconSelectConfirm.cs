using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Lobby;

namespace Gildbrook.Game.Home.Slots;

/// <summary>Its icon is to be dragged onto its place, which takes the price.</summary>
internal sealed class UISlot_IconSelectConfirm : UISlotBase
{
    /// <summary>So the codes of the very first room and of the first limited-time one end. There a finger shows how.</summary>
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
        // Only one thing points at a time.
        UILobbyMain.Instance?.ShowStartButtonArrow(false);
        BackButtonHandler.Instance.RegisterEvent(Cancel);
        UILobbyMain.ShowPeriodGauge(false);
    }

    public override void OnExit()
    {
        _dragDrop.ReturnEffects();
        _group.Hide();
        UILobbyMain.ShowPeriodGauge(true);
        if (BackButtonHandler.HasInstance)
            BackButtonHandler.Instance.RemoveEvent(Cancel);
    }

    private void Cancel() => SlotItem.Room.OnCancelSlotItemSelect();

    private void OnDropSuccess()
    {
        // A drag also ends when the back key takes the icon away from under the pointer.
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
