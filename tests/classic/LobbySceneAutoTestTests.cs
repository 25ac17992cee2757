using Gildbrook.Classic.Lobby;
using Gildbrook.Content;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame.Start;
using Gildbrook.Game.Lobby.Lives;
using Gildbrook.Game.Lobby.Shop;

namespace Gildbrook.Classic.Tests;

/// <summary>Runs without a server, so each level counts as started.</summary>
public sealed class LobbySceneAutoTestTests : IDisposable
{
    private readonly App _app = new(new AppOptions { PackageFiles = new DiskFiles(ContentFolder.Path) });

    public LobbySceneAutoTestTests()
    {
        ClassicLobby.Start();
        _app.Run(1);
    }

    private static PopupBase? Popup => PopupManager.Instance.GetActivePopup();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_level_starts_with_a_life_and_leads_back()
    {
        Enter(level: 1);
        _app.Click("Play");
        Assert.IsType<LevelStartPopup>(Popup);
        _app.Click("StartLevel", seconds: 4);
        Assert.Equal((EnumSceneNames.Ingame, 4), (SceneController.ThisSceneName, DataManager.LifeData.life_count));

        SceneController.SwitchScene(EnumSceneNames._2_Lobby);
        _app.Run(1);
        Assert.NotNull(_app.Scenes.Find<LobbySceneAutoTest>());
        Assert.Equal(SoundNames.BGM_Title, _app.Sound.MusicName);
        string[] display = Journal.Display(_app);
        _app.Click("AllRooms", seconds: 1);
        Assert.NotEqual(display, Journal.Display(_app));
        _app.Click((Box)_app.Scenes.FindAll<Button>().First(static button => button.Object.Name == "Enter").Object);
        _app.Run(1);
        Assert.Equal(display, Journal.Display(_app));
        _app.Click("Home");
        Assert.NotNull(_app.Scenes.Find<TestIntro>());
        Assert.Equal(0, _app.Log.ErrorCount);
    }

    [Fact]
    public void Running_out_of_lives_never_costs_anything()
    {
        Enter(level: 1);
        for (int i = 0; i < 2; i++)
        {
            DataManager.LifeData.life_count = 0;
            _app.Click("Play");
            Assert.IsType<BonusLifePopup>(Popup);
            _app.Keys.Add(KeyCommand.Back);
            _app.Run(1);
            Assert.Null(Popup);

            _app.Click("Play");
            _app.Click("Claim", seconds: 3);
            Assert.IsType<LevelStartPopup>(Popup);
            Assert.Equal(5, DataManager.LifeData.life_count);
            Popup!.Close();
            _app.Run(1);
        }
    }

    [Theory]
    [InlineData(24, false, false, false, 1, true)]
    [InlineData(24, false, false, false, 2, false)]
    [InlineData(24, false, false, true, 0, false)]
    [InlineData(24, true, true, false, 0, false)]
    [InlineData(23, false, false, false, 0, false)]
    [InlineData(1, false, true, false, 0, true)]
    public void The_starter_pack_opens_for_those_who_may_want_it(
        int level,
        bool hasPack,
        bool hasBoughtMoves,
        bool isClosedToday,
        int tries,
        bool isOffered)
    {
        DataManager.StatisticInfo.boughtStartPack = hasPack ? 1 : 0;
        DataManager.StatisticInfo.boughtMove = hasBoughtMoves ? 1 : 0;
        DataManager.StatisticInfo.starter_back_last_close_day = isClosedToday ? _app.Clock.LocalNow.Day : 0;
        DataManager.StatisticInfo.level_try_all_count_this_session = tries;
        Enter(level);

        Assert.Equal(isOffered, Popup is OfferPopup);
    }

    private void Enter(int level)
    {
        DataManager.MyInfo.current_game_level = level;
        _app.Click("LiveLevels", seconds: 1);
    }
}
