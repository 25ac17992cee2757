using Gildbrook.Contract.Player;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Game.Home.Story;

/// <summary>
/// What follows when a slot has been furnished: a look at the piece that finishes something, the event's box that it has earned,
/// and the end of the room or the next slots.
/// </summary>
internal sealed class AfterPurchase(UIEpisodeView view, RoomEnding ending)
{
    /// <summary>The new piece, or the place that was cleared, has the room to itself.</summary>
    private const float EnjoySeconds = 1.05f;

    /// <summary>From the next prices to the lobby's buttons.</summary>
    private const float PriceSeconds = 0.4f;

    /// <param name="isTaken">False when the choice could not be paid for after all.</param>
    public void Follow(UIEpisodeSlotItem slot, bool isTaken)
    {
        if (view.IsMissing())
            return;

        if (isTaken)
            TutorialManager.MoveNextStep(Enum_TutorialCode.FirstSlot);
        else
            TutorialManager.Abandon();
        slot.Room.OfferNothing();
        UILobbyMain.UpdateTopUIInfo();
        if (isTaken && (ending.IsDue || UITopPeriod.HasEarnedBox))
            view.Present(slot, () => GoOn(slot));
        else if (isTaken)
            slot.Object.TweenNothing(EnjoySeconds).OnEnd(() => GoOn(slot));
        else
            GoOn(slot);
    }

    private void GoOn(UIEpisodeSlotItem slot)
    {
        slot.Room.OfferNext();
        UILobbyMain.ShowPeriodAni(() =>
        {
            if (ending.IsDue)
                ending.Play(slot.Room.Items);
            else if (!TutorialManager.IsTutorialInProgress)
                slot.Object.TweenNothing(PriceSeconds).OnEnd(() => ShowLobby(slot));
        });
    }

    /// <summary>It has never left for what was torn down, and stays away when the player has gone on to the next piece already.</summary>
    private static void ShowLobby(UIEpisodeSlotItem slot)
    {
        if (!slot.MySlotInfo.IsDemolitionSlot() && !slot.Room.SelectWindow.IsSlotOpen)
            UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
    }
}
