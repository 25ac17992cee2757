using Gildbrook.Classic.Screens;
using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Picker;
using Gildbrook.Game.Ingame.Start;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Lives;
using Gildbrook.Game.Lobby.PiggyBank;
using Gildbrook.Game.Lobby.Popups;
using Gildbrook.Game.Lobby.Shop;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Classic.Lobby;

/// <summary>
/// A lobby for testing live levels one after another. It has the live lobby's buttons, but no room behind them.
/// </summary>
public sealed class LobbySceneAutoTest : Component
{
    /// <summary>The draw order of the episode list: above the lobby's buttons, below popups.</summary>
    private const int PickerOrder = 3;

    /// <summary>Number of levels started in a session after which the starter pack no longer opens by itself.</summary>
    private const int TriesWithStarterPack = 2;

    private readonly LevelButtons _levels = new(LifePopups.ShowBonus, LevelStartPopup.Build);
    private UIEpisodeSelectWindow? _uiEpisodeSelectWindow;

    private LobbySceneAutoTest()
    {
    }

    private static bool IsStarterPackDue =>
        Offers.HasStarterPack
        && DataManager.StatisticInfo.starter_back_last_close_day != App.Current.Clock.LocalNow.Day
        && DataManager.StatisticInfo.level_try_all_count_this_session < TriesWithStarterPack;

    public static void Build()
    {
        var lobby = new LobbySceneAutoTest();
        var canvas = new Canvas("Lobby");
        UILobbyMain frame = UILobbyMain.AddTo(canvas, lobby.OnLevelStart, lobby._levels.OnRandomLevelStart);
        frame.RoomButtons.Add(new UIButtonOpenEpisodeWidnow(
            "AllRooms", "block_red", "Lobby_Button_Rooms", lobby.OnOpenEpisodeSelect, isNew: false));
        frame.RoomButtons.Add(new UIButtonOpenEpisodeWidnow(
            "Home",
            "icon_happy_house",
            "Lobby_Button_Home",
            static () => SceneController.SwitchScene(EnumSceneNames._2_Lobby_AutoTest),
            isNew: false));
        canvas.Add(lobby);
        ClassicScene.AddRoom();
        App.Current.Scenes.Add(canvas);
        App.Current.Scenes.Add(PopupCanvas.Make());
    }

    protected override void OnStarted()
    {
        BackButtonHandler.Instance.StartBackButtonEvent(OptionPopup.Open);
        UILobbyMain.Instance!.ShowObjects(isFirstInLobby: true);
        LevelButtons.Prepare();
        LifeSystem.Instance.UpdateLifeInfo();
        PiggyBankInfo.Refresh();
        App.Sound.PlayMusic(SoundNames.BGM_Title);
        OnEpisodeLoadDone();
        if (!IsStarterPackDue)
            return;

        DataManager.StatisticInfo.starter_back_last_close_day = App.Clock.LocalNow.Day;
        PopupManager.Instance.ShowPopup(OfferPopup.BuildStarterPack);
    }

    /// <summary>Only shows the lobby's buttons again, since this lobby has no room that could change.</summary>
    private static bool SwitchEpisode(int episodeCode)
    {
        UILobbyMain.Instance!.ShowObjects(isFirstInLobby: false);
        return true;
    }

    /// <summary>Reports the end of loading to analytics when the first lobby of a session opens.</summary>
    private static void OnEpisodeLoadDone()
    {
        if (DataManager.IsFirstLobbyOnThisSession)
            AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("03. Loading Resources Finished");
        DataManager.IsFirstLobbyOnThisSession = false;
    }

    private void OnLevelStart()
    {
        App.Log.Info("Level start", nameof(LobbySceneAutoTest));
        _levels.OnLevelStart();
    }

    private void OnOpenEpisodeSelect()
    {
        _uiEpisodeSelectWindow ??= UIEpisodeSelectWindow.AddTo(App.Scenes.Add(new Canvas("Home", PickerOrder)), SwitchEpisode);
        App.Log.Info("OnOpenEpisodeSelect", nameof(LobbySceneAutoTest));
        _uiEpisodeSelectWindow.OpenEpisodeSelectWindow(EPISODE_TYPE.CAREER);
    }
}
