using Gildbrook.Contract.Player;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Game.Home.Story;

/// <summary>
/// Controls what happens after a slot was furnished: a closer look at special pieces, reward boxes of the event, and
/// then the end of the room or the next slots.
/// </summary>
internal sealed class AfterPurchase(UIEpisodeView view, RoomEnding ending)
{
    /// <summary>Seconds during which only the room with the new piece is visible.</summary>
    private const float EnjoySeconds = 1.05f;

    /// <summary>Seconds between the next prices and the lobby's buttons.</summary>
    private const float PriceSeconds = 0.4f;

    /// <param name="isTaken">False when the player could not pay for the item after all.</param>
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
            view.Present(slot, () => Continue(slot));
        else if (isTaken)
            slot.Object.TweenNothing(EnjoySeconds).OnEnd(() => Continue(slot));
        else
            Continue(slot);
    }

    private void Continue(UIEpisodeSlotItem slot)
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

    /// <summary>
    /// Shows the lobby's interface, unless the player is already furnishing another slot. It was never hidden when
    /// something was removed.
    /// </summary>
    private static void ShowLobby(UIEpisodeSlotItem slot)
    {
        if (!slot.MySlotInfo.IsDemolitionSlot() && !slot.Room.SelectWindow.IsSlotOpen)
            UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
    }
}
