using Gildbrook.Contract.Events;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Timing;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Ingame.Start;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Previews;

/// <summary>Previews of the window before a level, with everything it can contain, and of a party time.</summary>
internal static class LevelStartPreviews
{
    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        new("popup-level-start", static () => ShowLevelStart(Enum_Ingame_TutorialCode.None)),
        new("popup-level-start-unlimited", static () =>
        {
            TimeManager.Add(nameof(BOOSTER_IID.ROCKET), 5025, 1);
            TimeManager.Add(nameof(BOOSTER_IID.WILD), 6, 1);
            ShowLevelStart(Enum_Ingame_TutorialCode.None);
        }),
        new(
            "popup-level-start-random",
            static () => ShowLevelStart(Enum_Ingame_TutorialCode.None, static () => LevelStartPopup.Build(isNew: false))),
        new("popup-level-retry", static () => ShowLevelStart(Enum_Ingame_TutorialCode.None, PopupGamePlay.Build)),
        new("popup-folds", ShowFolding),
        new("popup-level-start-gift", static () => ShowLevelStart(Enum_Ingame_TutorialCode.Rocket)),
        new("party-time", static () => PartyShow.Start(level: 12)),
        new("party-streak", static () => ShowParty(wins: 3, lost: 0)),
        new("party-streak-lost", static () => ShowParty(wins: 0, lost: 3)),
    ];

    /// <param name="gift">Code of the tutorial whose booster can be tried for free.</param>
    private static void ShowLevelStart(Enum_Ingame_TutorialCode gift, Func<SceneObject>? build = null)
    {
        const int Level = 30;
        DataManager.MyInfo.current_game_level = Level;
        DataManager.LifeData.life_count = 1;
        DataManager.MyInfo.SetItemCount((int)BOOSTER_IID.TNT, 2);
        GameOptionInfo.InitGameOption([new OptionInfo { oid = OptionNumber.MaxLevel, option_value = "100" }]);
        DataManager.GameInfo.tutorialIngameList.Add(new TutorialIngameData { tid = (int)Enum_Ingame_TutorialCode.Rocket, gid = Level });
        DataManager.UserInfo.tutorialIngameProgressList = [gift];
        FenLarkGlobalDataStorage.Instance.loadLevelDataFNW = LevelCatalogue.Find(App.Current.Options.PackageFiles, Level);
        ScreenPreviews.Show(build ?? (static () => LevelStartPopup.Build(isNew: true)));
    }

    /// <param name="wins">Number of levels won in a row.</param>
    /// <param name="lost">Number of wins in a row that the last level ended.</param>
    private static void ShowParty(int wins, int lost)
    {
        DataManager.ContentsDataInfo.InitPartyTime(new NetPartyTimeDataOnLogin
        {
            oneClearReainTime = 100000,
            oneClearStep = wins,
            LastStepJustBeforeLoss = lost,
        });
        ShowLevelStart(Enum_Ingame_TutorialCode.None);
    }

    /// <summary>Shows a window whose panels appear one after another.</summary>
    private static void ShowFolding()
    {
        var frame = new WindowFrame("Window", LocalizationText.Show("Level_Title", 30), (1060, 720));
        var goals = new Box("Goals", at: (0, 90), size: (800, 190))
        {
            new GoalRow([new GoalCount("goldbar_1x1", 2), new GoalCount("obstacle_woodbox_3", 1)]),
        };
        var buttons = new ButtonRow(gap: 24) { new PlateButton("Play", Plate.Primary, LocalizationText.Show("Level_Button_Play")) };
        frame.Content.Add(goals);
        frame.Content.Add(buttons);
        var window = new PopupTween { MainBG = frame, UITop = frame.Board, UiMid = goals, UIBot = buttons };
        ScreenPreviews.AddBackground().Add(new Box("Folding") { frame, window });
        window.ShowPopup(callback: null);
        Fold(window);
    }

    /// <summary>Closes the window and opens it again, for ever.</summary>
    private static void Fold(PopupTween window) =>
        window.Object.TweenNothing(2).OnEnd(() => window.ClosePopup(() => window.Object.TweenNothing(0.6f).OnEnd(() =>
    {
        window.ShowPopup(callback: null);
        Fold(window);
    })));
}
