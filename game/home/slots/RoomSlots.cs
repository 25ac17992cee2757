using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;
using Gildbrook.Game.Home.Tutorials;

namespace Gildbrook.Game.Home.Slots;

/// <summary>
/// The slots of the displayed room. It offers the next ones, and hides the other icons while the player furnishes one.
/// </summary>
/// <param name="onChosen">
/// Called when an item was taken or removed, with false when the player could not pay for it after all.
/// </param>
public sealed class RoomSlots(UIEpisodeView view, UISlotItemSelectWindow selectWindow, Action<UIEpisodeSlotItem, bool> onChosen)
{
    private readonly List<UIEpisodeSlotItem> _items = [];
    private List<DecorationItemSlot> _offered = [];

    public UISlotItemSelectWindow SelectWindow { get; } = selectWindow;

    public IReadOnlyList<UIEpisodeSlotItem> Items => _items;

    /// <summary>Transparency of all icons.</summary>
    public Fade Icons { get; } = view.Marks.Add(new Fade());

    private bool IsFurnishing => _items.Exists(static slot => slot.IsNowSelected);

    /// <summary>Shows the slots of a room, none of which is offered yet.</summary>
    public void Show(EpisodeData room)
    {
        view.ShowRoom($"{room.EpisodeCode}_{room.spriteMainBG}");
        _items.Clear();
        _offered = [];
        foreach (DecorationItemSlot slot in room.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
            _items.Add(UIEpisodeSlotItem.AddTo(view, slot, this));
    }

    public bool AbleToBePlaced(int slotID) => _offered.Exists(slot => slot.slotID == slotID);

    /// <summary>Hides all icons.</summary>
    public void OfferNothing()
    {
        _offered = [];
        Reset();
    }

    /// <summary>Offers the next slots. If the player is just furnishing one, the others appear afterwards.</summary>
    public void OfferNext()
    {
        _offered = SlotOffer.Choose(DataManager.CurrentRooms.currentEpisodeData!.listDecorationSlots);
        foreach ((DecorationItemSlot slot, Vector2 place) in _offered.Zip(SlotOffer.PlaceIcons(_offered)))
            Find(slot).Marks.At = place;
        if (!IsFurnishing)
            Reset();
    }

    /// <summary>Offers only the first slot, for new players, and returns it.</summary>
    public UIEpisodeSlotItem OfferOnlyFirst()
    {
        _offered.RemoveRange(1, _offered.Count - 1);
        Reset();
        return Find(_offered[0]);
    }

    /// <summary>Shows in each slot its furniture or its icon.</summary>
    public void Reset()
    {
        foreach (UIEpisodeSlotItem slot in _items)
            slot.SetSlotAsDefaultState(setDisable: false);
    }

    public void SlotSelected(UIEpisodeSlotItem tapped)
    {
        if (IsFurnishing)
        {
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
}
