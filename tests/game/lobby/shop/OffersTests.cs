using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.Shop;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Lobby.Shop;

public sealed class OffersTests
{
    [Theory]
    [InlineData("60", false)]
    [InlineData("600", true)]
    [InlineData("0", true)]
    public void The_seasons_pack_and_its_window_go_after_the_last_day_if_that_is_known(string seconds, bool isStillOffered)
    {
        using var game = new ServedGame();
        game.LogIn();
        GameOptionInfo.InitGameOption(
        [
            new() { oid = OptionNumber.HasSeasonPack, option_value = "1" },
            new() { oid = OptionNumber.SeasonPackLevel, option_value = "1" },
            new() { oid = OptionNumber.SeasonPackSeconds, option_value = seconds },
        ]);
        Offers.StartSeasonPackTime(isFromServer: true);
        Assert.True(Offers.HasSeasonPack);

        game.App.Scenes.Add(PopupCanvas.Make());
        PopupManager.Instance.ShowPopup(OfferPopup.BuildSeasonPack);
        game.App.Clock.MoveCalendar(TimeSpan.FromMinutes(2));
        game.Run(2);
        Assert.Equal((isStillOffered, isStillOffered), (Offers.HasSeasonPack, PopupManager.Instance.AreThereActivePopups));

        // The next start gets no reply and reads the last options from its files.
        Offers.StartSeasonPackTime(isFromServer: false);
        Assert.Equal(seconds == "0", Offers.HasSeasonPack);
    }

    [Fact]
    public void The_starter_pack_opens_by_itself_once_a_day_also_after_a_restart()
    {
        using var game = new ServedGame();
        List<bool> opened = [];
        for (int run = 0; run < 3; run++)
        {
            game.LogIn();
            DataManager.MyInfo.current_game_level = DataManager.StarterPackLevel;
            opened.Add(Offers.TakeStarterPackChance());
            DataManager.Instance.SaveProgress();
            if (run == 1)
            {
                // The third ad between levels opens it once more.
                DataManager.StatisticInfo.forceOpenStarterPackPopup = true;
                opened.AddRange([Offers.TakeStarterPackChance(), Offers.TakeStarterPackChance()]);
                game.App.Clock.MoveCalendar(TimeSpan.FromDays(1));
            }

            game.Restart();
        }

        Assert.Equal([true, false, true, false, true], opened);
    }

    [Theory]
    [InlineData(0, "0", 1)]
    [InlineData(1, "2.99", 2)]
    [InlineData(1, "19.99", 5)]
    public void The_special_offer_suits_what_the_player_has_paid_before(int payments, string average, int expected)
    {
        using var game = new ServedGame();
        game.LogIn();
        (DataManager.MyInfo.pay_count, DataManager.MyInfo.avgPayPrice) = (payments, average);
        Assert.Equal(expected, Offers.SpecialOffer?.pid);
    }
}
