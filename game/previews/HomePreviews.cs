using Gildbrook.Contract.Home;
using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Rooms;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home;
using Gildbrook.Game.Home.Picker;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Lobby.Rewards.Effects;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Previews;

/// <summary>Previews of a room at several points of its story. With "--offline", everything can be bought.</summary>
internal static class HomePreviews
{
    private const int Coins = 5000;
    private const int EventSeconds = 86400;

    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        .. Rooms.Select(
            static preview => KeyValuePair.Create<string, Action>(preview.Key, () => preview.Value(EpisodeData.FirstCareerCode))),
        new("rooms", static () =>
        {
            ShowFinished(EpisodeData.FirstCareerCode);
            DataManager.IsFirstLobbyOnThisSession = true;
        }),
        new("camera-scaling", CameraShow.Build),
    ];

    /// <summary>Previews that accept the code of a room.</summary>
    public static IReadOnlyDictionary<string, Action<int>> Rooms { get; } = new Dictionary<string, Action<int>>
    {
        ["room-first-words"] = static code => Show(code, static _ => 0, isProloguePlayed: false),
        ["room-bare"] = static code => Show(code, static _ => 0),
        ["room-half"] = static code => Show(code, static slots => slots / 2),
        ["room-last-piece"] = static code => Show(code, static slots => slots - 1),
        ["room-last-words"] = static code => Show(code, static slots => slots),
        ["room-finished"] = ShowFinished,
        ["room-plan"] = static code =>
        {
            Show(code, static slots => slots / 2);
            SoonAtHome(static () => App.Current.Scenes.Find<UIBluePrintEffect>()!.UIOpen());
        },
        ["room-newer"] = static code =>
        {
            ShowFinished(code);
            SoonAtHome(CheckNewEpisodeOepend);
        },
        ["room-photo"] = static code =>
        {
            Show(code, static slots => slots / 2);
            SoonAtHome(static () => Home.ScreenShotShare());
        },
        ["room-layout"] = ShowLayout,
        ["room-toys"] = ShowToys,
        ["room-furniture"] = static code => App.Current.Scenes.Add(new Canvas { FurnitureShow.Build([code]) }),
    };

    private static UIEpisodeDataContainer Home => App.Current.Scenes.Find<UIEpisodeDataContainer>()!;

    /// <summary>Tells a player who has finished the room that there is a new one, and leads to it.</summary>
    private static void CheckNewEpisodeOepend()
    {
        if (!Home.HasNewerRoom)
            return;

        var alert = PopupManager.Instance.ShowPopup<PopUpNewEpisodeAlert>(PopUpNewEpisodeAlert.Build, showAfterActiveIsClosed: true);
        alert.SetPopupClosedAction(() =>
        {
            if (alert.IsGo)
                App.Current.Scenes.Find<UIEpisodeSelectWindow>()!.OpenEpisodeSelectWindow(EPISODE_TYPE.CAREER);
        });
    }

    /// <summary>Shows a room that can be zoomed with the mouse wheel, and an icon that can be dragged to its middle.</summary>
    private static void ShowToys(int code)
    {
        EpisodeData room = Find(code);
        Box dragged = DragableIcon.Build("SlotIcon_5", home: (-700, -300));
        DragableIcon icon = dragged.Get<DragableIcon>()!;
        var goal = new Box("Goal") { new Image("drop_target") { TakesPointer = false } };
        App.Current.Scenes.Add(new Canvas
        {
            new Box("Room") { new Image($"{room.EpisodeCode}_{room.spriteMainBG}"), new UIZoom() },
            goal,
            dragged,
        });
        icon.SetTouchAction(
            onTouchDown: () =>
            {
                icon.SetFrame(isSpecial: true);
                CommonEffectManager.Instance.AddPropInstallEffect(goal.ToWorld(Vector2.Zero));
            },
            onDragStart: () => icon.SetFrame(isSpecial: false));
    }

    /// <summary>Shows an unfurnished room with the numbers of its slots and a list of its pictures.</summary>
    private static void ShowLayout(int code)
    {
        EpisodeData room = Find(code);
        var pictures = new Box("Pictures") { new GetEpisodeObjectInfo() };
        var slots = new Box("Slots");
        foreach (DecorationItemSlot slot in room.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
        {
            if (slot.GetDefaultDecorationImage() is { } picture)
                pictures.Add(new Box(slot.itemName, at: (slot.Place.X, slot.Place.Y)) { new Image(picture) });
            slots.Add(new EpisoderEditorSlot(slot));
        }

        App.Current.Scenes.Add(new Canvas { new Box("Room") { new Image($"{room.EpisodeCode}_{room.spriteMainBG}") }, pictures, slots });
        var list = new Box("List", at: (290, -190), size: (560, 360), Anchor.TopLeft)
        {
            new Image(Picture.White) { Tint = Theme.Ink.Fade(0.7f) },
        };
        list.Add(new Box("Lines", size: (-40, -30), anchor: Anchor.Fill)
        {
            new Label(string.Join('\n', pictures.Get<GetEpisodeObjectInfo>()!.ShowInfo()), 26) { Align = TextAlign.Left },
        });
        App.Current.Scenes.Add(new Canvas(order: 2) { list });
    }

    /// <summary>Shows a finished room while the next one is already open.</summary>
    private static void ShowFinished(int code)
    {
        Show(code, static slots => slots);
        EpisodeProgressContainer career = DataManager.EpisodeProgress;
        career.lastEpisodeCode = Math.Max(career.lastEpisodeCode, career.GetNextEpisodeCode(code));
        DataManager.CurrentRooms.CurrentEpisodeProgressInfo!.SetAsPlayedEpilogueCutscene();
    }

    private static EpisodeData Find(int code) =>
        RoomBook.Find(code) ?? throw new ArgumentException($"There is no room {code}, only {string.Join(", ", BundleShelf.Rooms)}.");

    private static void SoonAtHome(Action act) => Home.Object.TweenNothing(0.8f).OnEnd(act);

    /// <param name="countFurnished">Returns the number of furnished slots, in the order in which players buy them.</param>
    private static void Show(int code, Func<int, int> countFurnished, bool isProloguePlayed = true)
    {
        DataManager.MyInfo.coin = Coins;
        DataManager.UserInfo.tutorialProgressList.Clear();
        GameOptionInfo.InitGameOption(DataManager.GameInfo.optionList);
        EpisodeData room = Find(code);
        if (!room.IsCareer)
        {
            DataManager.CurrentEnteredEpisodeType = EPISODE_TYPE.SPECIAL;
            DataManager.UserInfo.periodEpisodeInfo.currency = Coins;
            PeriodEpisodeSystem.InitPeriodeEpisodeSystem(EventSeconds);
        }
        else
        {
            DataManager.EpisodeProgress.lastEpisodeCode = code;
        }

        DataManager.CurrentRooms.SetCurrentEpisodeData(room);
        EpisodeProgressInfo record = DataManager.CurrentRooms.CurrentEpisodeProgressInfo!;
        record.isProloguePlayed = isProloguePlayed;
        for (int i = countFurnished(room.listDecorationSlots.Count); i > 0; i--)
        {
            DecorationItemSlot slot = SlotOffer.Choose(room.listDecorationSlots)[0];
            record.UpdateSlotItem(slot.SlotIndex, 0);
            room.UpdateProgressData(record.selectedSlotItems);
        }

        GameScenes.BuildLobby();
    }
}
