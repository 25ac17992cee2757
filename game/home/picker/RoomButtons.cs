using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Game.Home.Picker;

/// <summary>
/// The lobby's buttons for other rooms: those of the career, those of the limited-time event while it is running, and
/// the way back from there.
/// </summary>
internal sealed class RoomButtons : Component, ILateStep
{
    private readonly UIButtonOpenEpisodeWidnow _career;
    private readonly UIButtonOpenEpisodeWidnow _event;
    private readonly Box _home;
    private int _shownSeconds = -1;
    private EPISODE_TYPE _shownType;

    private RoomButtons(Action<EPISODE_TYPE> open, Action goHome)
    {
        _career = MakeCareer("AllRooms", () => open(EPISODE_TYPE.CAREER));
        _event = MakeEvent("Event", () => open(EPISODE_TYPE.SPECIAL));
        _event.Add(PeriodCountdown.For(_event.Word));
        _home = new UIButtonOpenEpisodeWidnow("Home", "icon_happy_house", "Lobby_Button_Home", goHome, isNew: false);
    }

    public static UIButtonOpenEpisodeWidnow MakeCareer(string name, Action open) =>
        new(name, "block_red", "Lobby_Button_Rooms", open, DataManager.EpisodeProgress.HasNewEpisode());

    public static UIButtonOpenEpisodeWidnow MakeEvent(string name, Action open) =>
        new(name, "event_fair", "Lobby_Button_Event", open, DataManager.SpecialEpisodeProgress.HasNewEpisode());

    /// <param name="open">Opens the list of rooms of a kind.</param>
    public static RoomButtons AddTo(UILobbyMain lobby, Action<EPISODE_TYPE> open, Action goHome)
    {
        var buttons = new RoomButtons(open, goHome);
        lobby.RoomButtons.Add(buttons._career);
        lobby.RoomButtons.Add(buttons._event);
        lobby.RoomButtons.Add(buttons._home);
        lobby.RoomButtons.Add(buttons);
        buttons.Refresh();
        return buttons;
    }

    /// <summary>Hides the badge of each button whose rooms have all been seen.</summary>
    public void HideSeenBadges()
    {
        if (!DataManager.EpisodeProgress.HasNewEpisode())
            _career.HideBadge();
        if (!DataManager.SpecialEpisodeProgress.HasNewEpisode())
            _event.HideBadge();
    }

    public void LateStep(float seconds)
    {
        if (_shownSeconds != PeriodEpisodeSystem.GetPeriodeRemainSeconds() || _shownType != DataManager.CurrentEnteredEpisodeType)
            Refresh();
    }

    private void Refresh()
    {
        _shownSeconds = PeriodEpisodeSystem.GetPeriodeRemainSeconds();
        _shownType = DataManager.CurrentEnteredEpisodeType;
        bool isHome = _shownType == EPISODE_TYPE.CAREER;
        _career.IsShown = isHome;
        _event.IsShown = PeriodEpisodeSystem.IsOnPeriodeEpisode();
        _home.IsShown = !isHome;
        UILobbyMain.SetPeriodText();
    }
}
