using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;
using Gildbrook.Game.Services.Ads;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Services.Ads;

public sealed class UserADLimitInfoTests : IDisposable
{
    private readonly ServedGame _game = new();

    public UserADLimitInfoTests() => _game.LogIn();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void After_the_last_view_allowed_a_day_has_to_pass_also_in_the_next_run()
    {
        int limit = UserADLimitInfo.GetADSpec(SPEC_AD_ID.LIFE_ZERO)!.view_limit;
        for (int view = 0; view < limit; view++)
        {
            Assert.False(UserADLimitInfo.IsLimited(SPEC_AD_ID.LIFE_ZERO));
            UserADLimitInfo.InCreaseViewCount(SPEC_AD_ID.LIFE_ZERO);
        }

        Assert.True(UserADLimitInfo.IsLimited(SPEC_AD_ID.LIFE_ZERO));
        _game.Run(1);
        _game.Restart();
        _game.LogIn();
        _game.App.Clock.MoveCalendar(TimeSpan.FromHours(23));
        Assert.True(UserADLimitInfo.IsLimited(SPEC_AD_ID.LIFE_ZERO));
        _game.App.Clock.MoveCalendar(TimeSpan.FromHours(1.1));
        Assert.False(UserADLimitInfo.IsLimited(SPEC_AD_ID.LIFE_ZERO));
    }

    [Fact]
    public void Rules_for_level_payers_and_switches_count_and_a_place_without_rules_is_closed()
    {
        ADSpec rule = UserADLimitInfo.GetADSpec(SPEC_AD_ID.COIN_50_PERCENT)!;
        Assert.False(UserADLimitInfo.IsLimited(SPEC_AD_ID.COIN_50_PERCENT));

        rule.unlock_level = 2;
        Assert.True(UserADLimitInfo.IsLimited(SPEC_AD_ID.COIN_50_PERCENT));
        DataManager.MyInfo.current_game_level = 2;
        Assert.False(UserADLimitInfo.IsLimited(SPEC_AD_ID.COIN_50_PERCENT));
        (rule.shown_to_payer, DataManager.MyInfo.pay_count) = (0, 1);
        Assert.True(UserADLimitInfo.IsLimited(SPEC_AD_ID.COIN_50_PERCENT));
        (rule.shown_to_payer, rule.ad_activation) = (1, 0);
        Assert.True(UserADLimitInfo.IsLimited(SPEC_AD_ID.COIN_50_PERCENT));
        DataManager.GameInfo.adList.Clear();
        Assert.True(UserADLimitInfo.IsLimited(SPEC_AD_ID.COIN_50_PERCENT));
    }
}
