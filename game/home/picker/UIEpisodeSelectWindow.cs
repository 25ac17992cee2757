using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Delivery;
using Gildbrook.Game.Data.Rooms;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Timing;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home.Picker;

/// <summary>Shows all rooms of the career or of the limited-time event as cards, above the lobby.</summary>
public sealed class UIEpisodeSelectWindow : UIObject
{
    private const float FadeSeconds = 0.25f;

    private readonly Func<int, bool> _enterRoom;
    private readonly UICoverFlowView _coverFlow;
    private readonly Box _window;
    private readonly Fade _fade = new() { Alpha = 0 };
    private readonly TitleBoard _title = new("", at: (0, -8), width: 560, Anchor.Top, pivot: (0.5f, 1));
    private readonly Label _time = new("", 38, Theme.Ink);
    private readonly Box _countdown;
    private readonly UIButtonOpenEpisodeWidnow _career;
    private readonly UIButtonOpenEpisodeWidnow _event;
    private readonly Box _kinds;

    private UIEpisodeSelectWindow(Func<int, bool> enterRoom)
    {
        _enterRoom = enterRoom;
        _career = RoomButtons.MakeCareer("CareerRooms", () => ShowRooms(EPISODE_TYPE.CAREER));
        _event = RoomButtons.MakeEvent("EventRooms", () => ShowRooms(EPISODE_TYPE.SPECIAL));
        _kinds = new Box("Kinds", at: (56, -36), size: (320, 148), Anchor.TopLeft, pivot: (0, 1))
        {
            new Row { Gap = 36, Packing = Packing.Start },
            _career,
            _event,
        };
        _coverFlow = new UICoverFlowView(ShowFocus);
        _countdown = new Box("Countdown", at: (470, -66), size: (330, 76), Anchor.Top)
        {
            new Image("panel_counter"),
            new Box("Clock", at: (12, 2), size: (82, 82), Anchor.Left) { new Image("icon_clock") },
            new Box("Time", at: (24, 2), size: (240, 56)) { _time },
            PeriodCountdown.For(_time),
            new Countdown(PeriodEpisodeSystem.GetPeriodeRemainSeconds, CloseAfterEvent),
        };
        _window = new Box("Rooms", anchor: Anchor.Fill, isShown: false)
        {
            _fade,
            new Image(Picture.White) { Tint = Theme.Veil.Fade(0.8f) },
            new Box("Cards", at: (0, -50), size: (Screen.Width, Screen.Height)) { new Image(), _coverFlow },
            _title,
            _kinds,
            new Countdown(PeriodEpisodeSystem.GetPeriodeRemainSeconds, _ => _kinds.IsShown = PeriodEpisodeSystem.IsOnPeriodeEpisode()),
            _countdown,
            new Box("CloseRooms", at: (-78, -78), anchor: Anchor.TopRight)
            {
                new Image("button_close"),
                new Button(OnClose),
            },
        };
    }

    /// <param name="enterRoom">Gets the code of a room. Returns false when it can't be shown.</param>
    public static UIEpisodeSelectWindow AddTo(SceneObject canvas, Func<int, bool> enterRoom)
    {
        var window = new UIEpisodeSelectWindow(enterRoom);
        canvas.Add(new Box("Picker", anchor: Anchor.Fill) { window._window, window });
        return window;
    }

    /// <summary>Opens the window with the player's last open room in the middle.</summary>
    public void OpenEpisodeSelectWindow(EPISODE_TYPE type)
    {
        BackButtonHandler.Instance.ExecuteAll();
        App.Sound.Play(SoundNames.SFX_PopupOpen);
        ShowRooms(type);
        _window.Show();
        FadeTo(1);
        RegisterCloseButtonEvent(OnClose);
        UILobbyMain.Instance?.HideObjects();
    }

    private void ShowRooms(EPISODE_TYPE type)
    {
        bool isCareer = type == EPISODE_TYPE.CAREER;
        _career.IsChosen = isCareer;
        _event.IsChosen = !isCareer;
        _title.Text.Text = LocalizationText.Show(isCareer ? "Lobby_Button_Rooms" : "Lobby_Button_Event");
        _countdown.IsShown = !isCareer;
        if (isCareer)
            ShowCards(DataManager.EpisodeProgress, DataManager.EpisodeProgress.GetLastEpisodeIndex());
        else
            ShowCards(DataManager.SpecialEpisodeProgress, DataManager.SpecialEpisodeProgress.GetCurrentEpisodeIndex());
        AppEventManager.AppEvent_BUTTON_CLICKED(isCareer ? Enum_AppEvent_ButtonType.Episode : Enum_AppEvent_ButtonType.Episode_Special);
    }

    private void ShowCards(IEpisodeProgress rooms, int centre)
    {
        EpisodeProgressInfo[] all = [.. rooms.Rooms];
        _coverFlow.SetCells(all.Length, MakeCard, centre);

        Box MakeCard(int index)
        {
            EpisodeProgressInfo progress = all[index];
            return new UIEpisodeSelectCell(
                progress,
                rooms.IsAbleToEnter(progress.episodeCode),
                () => _coverFlow.SelectCellIndex(index),
                () => Enter(index, progress.episodeCode));
        }
    }

    /// <summary>Shows a message. A room may be missing even on a server that replies.</summary>
    private static void ShowFailure()
    {
        if (GlobalFunctions.IsOffline)
            NoticePopup.ShowConnectionLost();
        else
            PopupManager.Instance.ShowPopup(NoticePopup.BuildFailed);
    }

    private void ShowFocus(int index)
    {
        foreach ((int number, Box card) in _coverFlow.Cells)
            ((UIEpisodeSelectCell)card).IsFocused = number == index;
    }

    private void Enter(int card, int episodeCode)
    {
        if (!_coverFlow.IsAtRest)
            return;

        // A shipped room can be older than the server's, and show other prices.
        bool hasNewer = !GlobalFunctions.IsOffline && !EpisodeAssetManager.IsDownloadedEpisode(episodeCode);
        if (!hasNewer && EpisodeAssetManager.FindRoom(episodeCode) is not null)
            CloseAndEnter(episodeCode);
        else
            ((UIEpisodeSelectCell)_coverFlow.Cells[card]).Download(() => EnterArrived(card, episodeCode), ShowFailure);
    }

    /// <summary>
    /// Enters a room after its download, or its older version if that has failed, unless the player has moved to another
    /// card meanwhile.
    /// </summary>
    private void EnterArrived(int card, int episodeCode)
    {
        if (_fade.TakesPointer && _coverFlow.IsAtRest && _coverFlow.CurrentIndex == card)
            CloseAndEnter(episodeCode);
    }

    private void CloseAndEnter(int episodeCode)
    {
        // The event may have ended while the window was open.
        bool isOpen = !_countdown.IsShown || PeriodEpisodeSystem.IsOnPeriodeEpisode();
        Close();
        if (isOpen && _enterRoom(episodeCode))
            return;

        UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
        if (isOpen)
            ShowFailure();
    }

    /// <summary>Closes the window when the event has ended, since its rooms can't be entered any more.</summary>
    private void CloseAfterEvent(int secondsLeft)
    {
        if (secondsLeft == 0 && _fade.TakesPointer)
            OnClose();
    }

    private void OnClose()
    {
        App.Sound.Play(SoundNames.SFX_PopupClose);
        Close();
        UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
    }

    private void Close()
    {
        RemoveCloseButtonEvent();
        FadeTo(0).OnEnd(_window.Hide);
    }

    private Tween FadeTo(float alpha)
    {
        _fade.TakesPointer = alpha > 0;
        _window.StopTweens();
        return _fade.TweenAlpha(alpha, FadeSeconds);
    }
}
