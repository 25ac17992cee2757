using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Lobby;

namespace Gildbrook.Game.Home.Slots;

/// <summary>The slots of the room on screen: what may be furnished next, and what a click in one means for the others.</summary>
/// <param name="onChosen">Hears the slot once its item is taken or was demolished; false when the choice could not be paid for after all.</param>
public sealed class RoomSlots(UIEpisodeView view, UISlotItemSelectWindow selectWindow, Action<UIEpisodeSlotItem, bool> onChosen)
{
    /// <summary>So long an arrow shows newcomers the way on.</summary>
    private const int LastPointedLevel = 15;

    private readonly List<UIEpisodeSlotItem> _items = [];
    private List<DecorationItemSlot> _offered = [];

    public UISlotItemSelectWindow SelectWindow { get; } = selectWindow;

    public IReadOnlyList<UIEpisodeSlotItem> Items => _items;

    /// <summary>Of all slots together.</summary>
    public Fade Icons { get; } = view.Marks.Add(new Fade());

    private bool IsFurnishing => _items.Exists(static slot => slot.IsNowSelected);

    /// <summary>None may be furnished yet.</summary>
    public void Show(EpisodeData room)
    {
        view.ShowRoom($"{room.EpisodeCode}_{room.spriteMainBG}");
        _items.Clear();
        _offered = [];
        foreach (DecorationItemSlot slot in room.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
            _items.Add(UIEpisodeSlotItem.AddTo(view, slot, this));
    }

    public bool AbleToBePlaced(int slotID) => _offered.Exists(slot => slot.slotID == slotID);

    /// <summary>Leaves the room to what stands in it.</summary>
    public void OfferNothing()
    {
        _offered = [];
        ShowDefaults();
    }

    /// <summary>Whoever furnishes a slot at that moment finds the others when he has done.</summary>
    public void OfferNext()
    {
        _offered = SlotOffer.Choose(DataManager.CurrentRooms.currentEpisodeData!.listDecorationSlots);
        foreach ((DecorationItemSlot slot, Vector2 place) in _offered.Zip(SlotOffer.PlaceIcons(_offered)))
            Find(slot).Marks.At = place;
        if (!IsFurnishing)
            Reset();
    }

    /// <summary>Leaves a newcomer no choice. Answers what he is to furnish.</summary>
    public UIEpisodeSlotItem OfferOnlyFirst()
    {
        _offered.RemoveRange(1, _offered.Count - 1);
        Reset();
        return Find(_offered[0]);
    }

    /// <summary>Each shows what stands in it or the way to furnish it.</summary>
    public void Reset()
    {
        ShowDefaults();
        if (DataManager.UserInfo.GetCurrentGameLevel() <= LastPointedLevel && !Tutorial_FirstSlot.IsDue && !TutorialManager.IsTutorialInProgress)
            PointOn();
    }

    public void SlotSelected(UIEpisodeSlotItem tapped)
    {
        if (IsFurnishing)
        {
            // The second half of a double click is not meant to take back the first.
            if (!SelectWindow.IsOpening)
                OnCancelSlotItemSelect();
            return;
        }

        if (tapped.currentState == EnumEpisodeSlotState.NotActivated)
            return;

        tapped.ClickCurrentState();
        foreach (UIEpisodeSlotItem slot in _items)
        {
            if (slot != tapped)
                slot.SetSlotAsDefaultState(setDisable: true);
        }
    }

    public void OnCancelSlotItemSelect()
    {
        if (TutorialManager.IsTutorialInProgress)
            return;

        if (SelectWindow.IsSlotOpen)
            SelectWindow.Close(isConfirm: false);
        else
            Reset();
    }

    public void ConfirmSlotItem(UIEpisodeSlotItem slot, bool isTaken) => onChosen(slot, isTaken);

    private UIEpisodeSlotItem Find(DecorationItemSlot slot) => _items.Find(item => item.MySlotInfo == slot)!;

    private void ShowDefaults()
    {
        foreach (UIEpisodeSlotItem slot in _items)
            slot.SetSlotAsDefaultState(setDisable: false);
    }

    /// <summary>To what the player can pay for, or else to the level that earns the coins.</summary>
    private void PointOn()
    {
        DecorationItemSlot? next = _offered.Find(static slot => DataManager.CurrentRooms.IsEnoughToSpendCoin(slot.price));
        foreach (UIEpisodeSlotItem slot in _items)
            slot.Icon.ShowArrow(slot.MySlotInfo == next);
        UILobbyMain.Instance?.ShowStartButtonArrow(next is null);
    }
}
