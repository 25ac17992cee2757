using Gildbrook.Engine.Interface;
using Gildbrook.Game.Data;
using Gildbrook.Game.Lobby.Lives;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Lobby.Lives;

public sealed class UILifeTimerTests
{
    [Fact]
    public void The_counter_shows_the_lives_with_the_time_to_the_next_one_and_offers_more_to_players_without_any()
    {
        using var game = new ServedGame();
        game.LogIn();
        Box counter = new UILifeTimer(static () => { }).Build(x: 0);
        game.App.Scenes.Add(new Canvas { counter });
        Assert.Equal(
            ["Full 5", "30:00 4", "30:00 0 +", "01:00:00 ", "30:00 3"],
            ((ValueTuple<int, int>[])[(5, 0), (4, 0), (0, 0), (0, 3600), (3, 0)]).Select(Show));

        string Show((int Lives, int UnlimitedSeconds) state)
        {
            DataManager.LifeData.life_count = state.Lives;
            DataManager.LifeData.unlimitedLifeEndDate = game.App.Clock.UtcNow.ToUnixTimeSeconds() + state.UnlimitedSeconds;
            game.Run(0.1);
            string texts = string.Join(' ', counter.GetAll<Label>().Select(static label => label.Text));
            return game.App.FindButton("MoreLives") is null ? texts : $"{texts} +";
        }
    }
}
