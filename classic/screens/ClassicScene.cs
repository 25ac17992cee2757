using Gildbrook.Classic.Lobby;
using Gildbrook.Classic.Tutorials;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Ingame.Popups;
using Gildbrook.Game.Services.Analytics;
using Gildbrook.Game.Lobby.Rewards;

namespace Gildbrook.Classic.Screens;

/// <summary>The classic board in the window, with everything around it. It takes the place of the live level's scene for one level.</summary>
public sealed class ClassicScene : IBoardScreens
{
    /// <summary>The whole board runs faster than the clock on the wall.</summary>
    private const double TimeScale = 1.2;

    private readonly App _app = App.Current;
    private readonly EnumSceneNames _backTo;
    private readonly UIIngameMain _display;

    private ClassicScene(LevelData level, EnumSceneNames backTo)
    {
        _backTo = backTo;
        _app.Clock.TimeScale = TimeScale;
        AddRoom();
        _app.Scenes.Add(PopupCanvas.Make(shade => new PopupLibrary(shade)
        {
            LevelStartSlidePopUp = new PopupTemplate("LevelStartSlidePopUp", () => PopUpLevelStartSlidePopUp.Build(Goals, level.isHardLevel)),
            IngameOptionPopUp = new PopupTemplate("IngameOptionPopUp", PopUpOptionIngame.Build),
            IngameQuitPopUp = new PopupTemplate("IngameQuitPopUp", static () => PopUpExitIngame.Build(static () => GameManager.Instance.LevelFinish(GAME_FINISH_TYPE.QUIT))),
        }));
        GameManager manager = LevelScene.Add(this, new Vector2(Screen.Width, Screen.Height) / 2);
        manager.levelStart(level);
        BoardFrame.Add(BlockBoard.Instance);
        _display = new UIIngameMain(IngameDataStorage.Instance, manager.BtnPause);
        _app.Scenes.Add(new Canvas("Display", (int)BoardLayer.Display) { _display });
        if (CustomSceneManager.IS_FROM_TEST_LOBBY)
            _app.Scenes.Add(new Canvas("Cheats", (int)BoardLayer.Display) { new IngameCheat() });
        BackButtonHandler.Instance.OpenOptions = manager.BtnPause;
        BackButtonHandler.Instance.StartBackButtonEvent();
    }

    public bool AreCovering => PopupManager.Instance.AreThereActivePopups;

    private static IEnumerable<GoalCount> Goals => IngameDataStorage.Instance.collectGoals.Select(static goal => new GoalCount(GoalPictures.Of(goal.Key), goal.Value));

    /// <param name="backTo">The scene that the player came from.</param>
    public static void Open(LevelData level, EnumSceneNames backTo) => Replace(() =>
    {
        _ = new ClassicScene(level, backTo);
        if (CustomSceneManager.IS_FROM_TEST_LOBBY)
            return;

        DataManager.StatisticInfo.LevelStart();
        AppEventManager.AppEvent_LEVEL_STARTED(level.gid, level.game_mode);
    });

    /// <summary>Builds a scene in place of the live board, which is back as soon as this one stands.</summary>
    internal static void Replace(Action build)
    {
        App.Current.Scenes.Register(nameof(EnumSceneNames.Ingame), () =>
        {
            App.Current.Scenes.Register(nameof(EnumSceneNames.Ingame), IngameScene.Build);
            build();
        });
        SceneController.ReloadScene(EnumSceneNames.Ingame);
    }

    /// <summary>What is seen behind the board.</summary>
    internal static void AddRoom() => App.Current.Scenes.Add(new Canvas("Room", (int)BoardLayer.Room)
    {
        new Box("Picture", size: (1920, 1440)) { new Image(DataManager.EpisodeProgress.GetIngameBG()) { TakesPointer = false } },
    });

    public void ShowStartSlide(Action onClosed)
    {
        _app.Sound.PlayMusic(SoundNames.BGM_PopUp_Level_Start);
        PopupManager.Instance.ShowPopup<PopUpLevelStartSlidePopUp>(PopupLibrary.Instance!.LevelStartSlidePopUp!).SetPopupClosedAction(() =>
        {
            _app.Sound.PlayMusic(SoundNames.BGM_Ingame);
            onClosed();
        });
    }

    public void ShowTutorial(Action onClosed)
    {
        var tutorial = new TutorialManager();
        _app.Scenes.Add(new SceneObject("Tutorial") { tutorial });
        tutorial.Check(IngameDataStorage.Instance.loadedLevelData.gid, onClosed);
    }

    public void ShowOptions() => PopupManager.Instance.ShowPopup(PopupLibrary.Instance!.IngameOptionPopUp!);

    public void ShowSuccess(Action onClosed)
    {
        _app.Sound.PlayMusic(SoundNames.BGM_PopUp_Level_Clear);
        IngameDataStorage store = IngameDataStorage.Instance;
        int coins = DataManager.GameInfo.GetGameClearCoin(store.moveCount.Value, store.loadedLevelData.difficulty);
        PopupLevelReward.Show(new LevelReward(store.loadedLevelData.gid, coins, store.moveCount.Value, new Vector2(Screen.Width, Screen.Height) / 2, CanGrow: false), onClosed);
    }

    public void ShowOutOfMoves(Action<int> onClosed)
    {
        _app.Sound.Play(SoundNames.SFX_LEVEL_FAIL);
        onClosed(0);
    }

    public void FlyMoves(int count, Action onLanded) => _display.FlyMoves(count, onLanded);

    public void ShowFail(Action onClosed) => BlockBoard.Instance.Entrance.LevelFinish(onClosed);

    public void ShowBrokenLevel() => Leave();

    public void Leave() => SceneController.SwitchScene(_backTo);
}
