using Gildbrook.Classic.Lobby.AutoPlay;
using Gildbrook.Classic.Screens;
using Gildbrook.Classic.Screens.Offers;
using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Lobby.PiggyBank;
using Gildbrook.Game.Lobby.Popups;
using Gildbrook.Game.Lobby.Shop;

namespace Gildbrook.Classic.Lobby;

/// <summary>The developers' lobby: fetches a level of the classic board by its number and plays it.</summary>
public sealed class TestIntro : Component
{
    private const int LevelCount = 151;
    private const int Columns = 8;
    private const float SmallButtonWidth = 340;

    private readonly InputField _inputLevel = new("Level", Theme.CounterSize, Theme.Ink) { MaxLength = 6, Accepts = char.IsAsciiDigit };
    private readonly Label _txtLoading = new("", Theme.BodySize, Theme.Ink) { Wraps = true, SmallestSize = Theme.SmallestSize };
    private readonly Box _levelButtonContainer = new("Levels", anchor: Anchor.FillTop, pivot: (0.5f, 1))
    {
        new Grid(Columns, 130, 104) { Gap = new Vector2(6, 6), FitsContent = true },
    };
    private UITopUIGroupInfo _topBar = null!;

    private TestIntro()
    {
    }

    /// <summary>The text about the level being loaded, or why it can't be played.</summary>
    public string Status => _txtLoading.Text;

    public static void Build()
    {
        // Removes start boosters that were chosen for a live level.
        FenLarkGlobalDataStorage.Instance.AllClearBooster();
        PopUpBoosterRecommend.TakeAlong();
        var lobby = new TestIntro();
        lobby.CreateLevelButton();
        var frame = new WindowFrame("Classic board", "Classic board", (1680, 860)) { At = new Vector2(0, -90) };
        frame.Content.Add(lobby.MakeControls());
        frame.Content.Add(new Box("List", size: (1090, 650), anchor: Anchor.Right, pivot: (1, 0.5f))
        {
            new Mask(), new Scroller(), lobby._levelButtonContainer,
        });
        var canvas = new Canvas("Lobby") { new Box("Background", anchor: Anchor.Fill) { new Image("title_bg") }, frame, lobby };
        lobby._topBar = UITopUIGroupInfo.AddTo(canvas);
        App.Current.Scenes.Add(canvas);
        App.Current.Scenes.Add(PopupCanvas.Make());
    }

    /// <summary>Requests the level from the developers' server, and opens it.</summary>
    public void LoadGameData(int level)
    {
        _txtLoading.Text = "loading";
        LevelRequest.Send(level, isSandbox: true, OnLoadComplete);
    }

    /// <summary>Loads the level whose number was typed. 0 loads nothing.</summary>
    public void GoLevel()
    {
        if (!int.TryParse(_inputLevel.Text, out int level) || level == 0)
            return;

        LoadGameData(level);
        _topBar.HideObjects(isConfirmItem: false);
    }

    /// <summary>Loads the level whose number was typed, and the first level for 0.</summary>
    public void EndInputLevel(string text)
    {
        if (int.TryParse(text, out int level))
            LoadGameData(Math.Max(level, 1));
    }

    protected override void OnStarted()
    {
        _inputLevel.Entered += EndInputLevel;
        CustomSceneManager.IS_FROM_TEST_LOBBY = true;
        LevelConsole.IsWanted = true;
        _txtLoading.Text = "waiting";
        App.Sound.PlayMusic(SoundNames.BGM_Title);
        BackButtonHandler.Instance.StartBackButtonEvent(OptionPopup.Open);
        if (DataManager.GetTRUID().Length > 0)
        {
            _topBar.ShowObjects();
            PiggyBankInfo.Refresh();
        }
        else
        {
            NetworkMessageFunctions.Net_Login(OnLoggedIn, adID: "", fbUID: "", fbName: "");
        }

        if (AutoPlayRun.TakeResults() is { } results)
            AutoPlayResultsPopup.Show(results);
    }

    /// <summary>Makes buttons at half their size, side by side.</summary>
    private static Box MakeSmallButtons(params ReadOnlySpan<(string Name, string Text, Action Click)> buttons)
    {
        var row = new Box("Row", size: (2 * SmallButtonWidth, PlateButton.Height)) { LocalScale = new Vector3(0.5f, 0.5f, 1) };
        row.Add(new Row());
        foreach ((string name, string text, Action click) in buttons)
            row.Add(new PlateButton(name, Plate.Teal, text, click, width: SmallButtonWidth));
        return new Box("Buttons", size: (SmallButtonWidth, PlateButton.Height / 2)) { row };
    }

    /// <summary>Makes the slots of the start boosters for the next level.</summary>
    private static Box MakeBoosters()
    {
        var row = new Box("Boosters", size: (340, BoosterSlot.Side)) { new Row { Gap = 11 } };
        foreach (BOOSTER_IID booster in Enum.GetValues<BOOSTER_IID>())
            row.Add(new BoosterSlot(booster));
        return row;
    }

    private void OnLoggedIn(bool isSuccess)
    {
        GameOptionInfo.InitGameOption(DataManager.GameInfo.optionList);
        DataManager.Instance.BeginPlay();
        _topBar.UpdateInfo();
        _topBar.ShowObjects();
        if (!isSuccess)
            return;

        PiggyBankInfo.Refresh();
        NetworkMessageFunctions.Net_League_Info(static data =>
        {
            if (data is not null)
                DataManager.ContentsDataInfo.InitLeagueInfo(data);
        });
        PeriodEpisodeSystem.InitPeriodeEpisodeSystem(DataManager.UserInfo.periodEpisodeInfo.remainEnd);
        NetworkMessageFunctions.Net_SpecialEpisodeProgressInfo(_ =>
        {
            if (!_topBar.IsMissing())
                _topBar.InitPeriod();
        });
    }

    private void CreateLevelButton()
    {
        for (int i = 1; i <= LevelCount; i++)
        {
            int level = i;
            _levelButtonContainer.Add(new Box($"Level{i}", size: (130, 104))
            {
                new Image("panel_row"),
                new Button(() => LoadGameData(level)) { ClickSound = SoundNames.SFX_Click },
                new Box("Number", anchor: Anchor.Fill) { new Label($"{i}", Theme.RowSize, Theme.Ink) },
            });
        }
    }

    private Box MakeControls() => new("Controls", size: (360, 0), anchor: Anchor.FillLeft, pivot: (0, 0.5f))
    {
        new Column { Gap = 12 },
        new Box("Field", size: (340, 96)) { new Image("panel_input"), _inputLevel },
        new PlateButton("Play", Plate.Primary, "Play", GoLevel, width: 340),
        new Box("Status", size: (340, 70)) { _txtLoading },
        MakeBoosters(),
        MakeSmallButtons(
            ("AutoPlay", "Auto play", AutoTestPanel.Show),
            ("LiveLevels", "Live levels", static () => SceneController.SwitchScene(EnumSceneNames._2_Lobby))),
        MakeSmallButtons(
            ("Review", "Review", static () => PopupManager.Instance.ShowPopup(ReviewPopup.Build)),
            ("StarterPack", "Starter pack", static () => PopupManager.Instance.ShowPopup(OfferPopup.BuildStarterPack))),
    };

    private void OnLoadComplete(LevelAnswer answer)
    {
        if (this.IsMissing())
            return;

        if (answer.Level is { } level)
        {
            ClassicScene.Start(level, EnumSceneNames._2_Lobby_AutoTest);
            return;
        }

        _txtLoading.Text = answer.Refusal;
        _topBar.ShowObjects();
    }
}
