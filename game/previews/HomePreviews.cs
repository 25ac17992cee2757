using Gildbrook.Contract.Home;
using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Rooms;
using Gildbrook.Game.Home;
using Gildbrook.Game.Home.Authoring;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Lobby.Rewards.Effects;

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
        new("room-last-words", static () => Show(furnished: 10)),
        new("room-finished", ShowFinished),
        new("rooms", static () =>
        {
            ShowFinished();
            DataManager.IsFirstLobbyOnThisSession = true;
        }),
        new("room-newer", static () =>
        {
            ShowFinished();
            SoonAtHome(static home => home.CheckNewEpisodeOepend());
        }),
        new("room-photo", static () =>
        {
            Show(furnished: 5);
            SoonAtHome(static home => home.ScreenShotShare());
        }),
        new("room-layout", ShowLayout),
        new("room-toys", ShowToys),
        new("camera-scaling", CameraShow.Build),
    ];

    /// <summary>A room to look at closely with the wheel, and an icon to drag into its middle.</summary>
    private static void ShowToys()
    {
        EpisodeData room = RoomBook.Find(DataManager.EpisodeProgress.currentEpisodeCode)!;
        Box dragged = DragableIcon.Build("SlotIcon_5", home: (-700, -300));
        DragableIcon icon = dragged.Get<DragableIcon>()!;
        var goal = new Box("Goal") { new Image("drop_target") { TakesPointer = false } };
        App.Current.Scenes.Add(new Canvas { new Box("Room") { new Image($"{room.EpisodeCode}_{room.spriteMainBG}"), new UIZoom() }, goal, dragged });
        icon.SetTouchAction(
            onTouchDown: () =>
            {
                icon.SetFrame(isSpecial: true);
                CommonEffectManager.Instance.AddPropInstallEffect(goal.ToWorld(Vector2.Zero));
            },
            onDragStart: () => icon.SetFrame(isSpecial: false));
    }

    /// <summary>The first room as it was found, with the numbers of its slots and the list of its pictures.</summary>
    private static void ShowLayout()
    {
        EpisodeData room = RoomBook.Find(DataManager.EpisodeProgress.currentEpisodeCode)!;
        var pictures = new Box("Pictures") { new GetEpisodeObjectInfo() };
        var slots = new Box("Slots");
        foreach (DecorationItemSlot slot in room.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
        {
            if (slot.GetDefaultDecorationImage() is { } picture)
                pictures.Add(new Box(slot.itemName, at: (slot.Place.X, slot.Place.Y)) { new Image(picture) });
            slots.Add(new EpisoderEditorSlot(slot));
        }

        App.Current.Scenes.Add(new Canvas { new Box("Room") { new Image($"{room.EpisodeCode}_{room.spriteMainBG}") }, pictures, slots });
        var list = new Box("List", at: (290, -190), size: (560, 360), Anchor.TopLeft) { new Image(Picture.White) { Tint = Theme.Ink.Fade(0.7f) } };
        list.Add(new Box("Lines", size: (-40, -30), anchor: Anchor.Fill)
        {
            new Label(string.Join('\n', pictures.Get<GetEpisodeObjectInfo>()!.ShowInfo()), 26) { Align = TextAlign.Left },
        });
        App.Current.Scenes.Add(new Canvas(order: 2) { list });
    }

    /// <summary>The next room is open.</summary>
    private static void ShowFinished()
    {
        Show(furnished: 10);
        DataManager.EpisodeProgress.lastEpisodeCode = 10012;
        DataManager.EpisodeProgress.CurrentEpisodeProgressInfo!.SetAsPlayedEpilogueCutscene();
    }

    private static void SoonAtHome(Action<UIEpisodeDataContainer> act)
    {
        UIEpisodeDataContainer home = App.Current.Scenes.Find<UIEpisodeDataContainer>()!;
        home.Object.TweenNothing(0.8f).OnEnd(() => act(home));
    }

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
