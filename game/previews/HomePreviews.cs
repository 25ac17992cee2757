using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Home;

namespace Gildbrook.Game.Previews;

/// <summary>The player's room at points of its story. With "--offline" everything can be bought in it.</summary>
internal static class HomePreviews
{
    private const int Coins = 5000;

    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        new("room-first-words", static () => Show(furnished: 0, isProloguePlayed: false)),
        new("room-bare", static () => Show(furnished: 0)),
        new("room-half", static () => Show(furnished: 5)),
        new("room-last-piece", static () => Show(furnished: 9)),
        new("room-finished", static () => Show(furnished: 10)),
        new("rooms", static () =>
        {
            Show(furnished: 10);
            DataManager.EpisodeProgress.lastEpisodeCode = 10012;
            DataManager.EpisodeProgress.CurrentEpisodeProgressInfo!.SetAsPlayedEpilogueCutscene();
            DataManager.IsFirstLobbyOnThisSession = true;
        }),
    ];

    /// <param name="furnished">That many slots, in the order in which the player would buy them.</param>
    private static void Show(int furnished, bool isProloguePlayed = true)
    {
        DataManager.MyInfo.coin = Coins;
        DataManager.UserInfo.tutorialProgressList.Clear();
        GameOptionInfo.InitGameOption(DataManager.GameInfo.optionList);
        EpisodeProgressContainer progress = DataManager.EpisodeProgress;
        EpisodeData room = RoomBook.Find(progress.currentEpisodeCode)!;
        progress.SetCurrentEpisodeData(room);
        EpisodeProgressInfo record = progress.CurrentEpisodeProgressInfo!;
        record.isProloguePlayed = isProloguePlayed;
        for (int i = 0; i < furnished; i++)
        {
            DecorationItemSlot slot = SlotOffer.Choose(room.listDecorationSlots)[0];
            record.UpdateSlotItem(slot.SlotIndex, 0);
            room.UpdateProgressData(record.selectedSlotItems);
        }

        GameScenes.BuildLobby();
    }
}
