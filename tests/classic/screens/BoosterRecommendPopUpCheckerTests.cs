using Gildbrook.Classic.Screens.Offers;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Tests.Screens;

public sealed class BoosterRecommendPopUpCheckerTests
{
    [Theory]
    [InlineData(38, 3, 5, false, "True True")]
    [InlineData(38, 2, 1, false, "False False")]
    [InlineData(37, 3, 1, true, "False False")]
    [InlineData(38, 2, 2, true, "False False")]
    // Once for each hard level.
    [InlineData(38, 2, 1, true, "True False")]
    public void A_booster_is_offered_after_each_third_loss_and_before_the_last_life_on_a_hard_level(
        int level,
        int losses,
        int lives,
        bool isHard,
        string offers)
    {
        using App app = SmallLevel.MakeApp();
        (DataManager.StatisticInfo.level_fail_continue_count, DataManager.LifeData.life_count) = (losses, lives);
        var record = new LevelData { gid = level, isHardLevel = isHard };
        Assert.Equal(offers, $"{BoosterRecommendPopUpChecker.Check(record)} {BoosterRecommendPopUpChecker.Check(record)}");
    }
}
