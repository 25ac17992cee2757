using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Game.Home.Story;

/// <summary>What follows when a slot has been furnished: a look at the piece that finishes something, the event's box that it has earned, and the end of the room or the next slots.</summary>
internal sealed class AfterPurchase(UIEpisodeView view, RoomEnding ending)
{
    /// <param name="isTaken">False when the choice could not be paid for after all.</param>
    public void Follow(UIEpisodeSlotItem slot, bool isTaken)
    {
        if (view.IsMissing())
            return;

        if (isTaken)
            TutorialManager.MoveNextStep(Enum_TutorialCode.FirstSlot);
        else
            TutorialManager.Abandon();
        if (isTaken && (ending.IsDue || UITopPeriod.HasEarnedBox))
            view.Present(slot, () => GoOn(slot.Room));
        else if (slot.MySlotInfo.IsDemolitionSlot())
            view.Pieces.TweenNothing(FurniturePiece.BreakSeconds).OnEnd(() => GoOn(slot.Room));
        else
            GoOn(slot.Room);
    }

    private void GoOn(RoomSlots slots)
    {
        slots.OfferNext();
        UILobbyMain.ShowPeriodAni(() =>
        {
            if (ending.IsDue)
                ending.Play(slots.Items);
            else if (!TutorialManager.IsTutorialInProgress)
                UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
        });
    }
}
