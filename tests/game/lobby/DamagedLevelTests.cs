using Gildbrook.Contract.Levels;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Data;
using Gildbrook.Game.Home;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Login;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Lobby;

public sealed class DamagedLevelTests : IDisposable
{
    private readonly ServedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(nameof(LevelDataByFNW.board_data))]
    [InlineData(nameof(LevelDataByFNW.clear_condition))]
    [InlineData(nameof(LevelDataByFNW.drop_data))]
    public void A_damaged_level_costs_nothing_and_is_replaced(string part)
    {
        _game.App.Preferences.SetInt("IntroVideoPlayed", 1);
        EnterLobby();
        while (_game.App.Scenes.Find<UIEpisodeDataContainer>()!.IsActiveCutscene)
        {
            Find("NextLine")?.Click();
            _game.Run(0.5);
        }

        TutorialManager.End();
        _game.Restart();
        EnterLobby();
        int lives = DataManager.LifeData.life_count;
        LevelDataByFNW level = DataManager.LevelData.GetNowLevelData()!;
        typeof(LevelDataByFNW).GetField(part)!.SetValue(level, "broken");
        Click("Play");
        Assert.Null(Find("StartLevel"));

        Click("Okay");
        Click("Play");
        Assert.NotNull(Find("StartLevel"));
        Assert.Equal(lives, DataManager.LifeData.life_count);
        Assert.Empty(_game.Errors);
    }

    private void EnterLobby()
    {
        GameScenes.Start();
        _game.Run(3);
        ((TitleScreen)_game.App.Scenes.Find<LoginScene>()!.Object).StartButton.Button.Click();
        _game.Run(1);
    }

    private Button? Find(string name) =>
        _game.App.Scenes.FindAll<Button>().LastOrDefault(button => button.Object.Name == name && button.IsRunning && button.IsInteractable);

    private void Click(string name)
    {
        (Find(name) ?? throw new InvalidOperationException($"There is no {name}.")).Click();
        _game.Run(2);
    }
}
