using Gildbrook.Contract.Levels;
using Gildbrook.Game.Data;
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
        _game.LogIn();
        _game.SkipFirstSteps();
        _game.StartInLobby();
        int lives = DataManager.LifeData.life_count;
        LevelDataByFNW level = DataManager.LevelData.GetNowLevelData()!;
        typeof(LevelDataByFNW).GetField(part)!.SetValue(level, "broken");
        _game.App.Click("Play", seconds: 2);
        Assert.Null(_game.App.FindButton("StartLevel"));

        _game.App.Click("Okay");
        _game.App.Click("Play", seconds: 2);
        Assert.NotNull(_game.App.FindButton("StartLevel"));
        Assert.Equal(lives, DataManager.LifeData.life_count);
        Assert.Empty(_game.Errors);
    }
}
