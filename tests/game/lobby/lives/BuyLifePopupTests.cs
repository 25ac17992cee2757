using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.Lives;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Lobby.Lives;

public sealed class BuyLifePopupTests : IDisposable
{
    private readonly ServedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_popup_closes_when_a_life_is_back()
    {
        _game.LogIn();
        _game.App.Scenes.Add(PopupCanvas.Make());
        while (LifeSystem.Instance.UseLife())
            continue;
        PopupManager.Instance.ShowPopup(BuyLifePopup.Build);
        _game.Run(2);
        Assert.IsType<BuyLifePopup>(PopupManager.Instance.GetActivePopup());

        _game.App.Clock.MoveCalendar(TimeSpan.FromHours(3));
        _game.Run(2);
        Assert.True(DataManager.LifeData.life_count > 0);
        Assert.False(PopupManager.Instance.AreThereActivePopups);
    }
}
