using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;
using Gildbrook.Game.Services.Ads;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Services.Ads;

public sealed class InterstitialCountTests
{
    /// <summary>The shipped rule shows an ad after every fifth win, from level 10 on.</summary>
    [Theory]
    [InlineData("1", 10, 0, 5, true)]
    [InlineData("1", 10, 0, 4, false)]
    [InlineData("1", 9, 0, 5, false)]
    [InlineData("1", 10, 1, 5, false)]
    [InlineData("0", 10, 0, 5, false)]
    public void Ads_between_levels_spare_beginners_and_players_who_have_paid(string isOn, int level, int payments, int wins, bool isShown)
    {
        using var game = new ServedGame();
        game.LogIn();
        GameOptionInfo.InitGameOption([new OptionInfo { oid = OptionNumber.HasInterstitialAds, option_value = isOn }]);
        (DataManager.MyInfo.current_game_level, DataManager.MyInfo.pay_count) = (level, payments);
        for (int won = 0; won < wins; won++)
            InterstitialCount.AddWonLevel();
        Assert.Equal(isShown, FenLarkGlobalDataStorage.Instance.canShowInterstitialAD);
    }
}
