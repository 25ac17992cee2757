using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Screens.Offers;

/// <summary>Whether a player who has lost is shown a booster for his next try, and which.</summary>
public static class BoosterRecommendPopUpChecker
{
    private const int FailuresInARow = 3;

    private static readonly BOOSTER_IID[] _order = [BOOSTER_IID.WILD, BOOSTER_IID.TNT, BOOSTER_IID.ROCKET];

    /// <summary>After each third loss in a row, and once with the last life on a hard level.</summary>
    public static bool Check(LevelData level)
    {
        UserStatisticInfo statistic = DataManager.StatisticInfo;
        if (level.gid < GameOptionInfo.recommend_booster_level)
            return false;

        bool isThird = statistic.level_fail_continue_count > 0 && statistic.level_fail_continue_count % FailuresInARow == 0;
        bool isLastChance = level.isHardLevel && DataManager.LifeData.life_count == 1 && statistic.boosterRecommendLastLevel != level.gid;
        if (!isThird && !isLastChance)
            return false;

        statistic.boosterRecommendLastLevel = level.gid;
        return true;
    }

    /// <summary>What the player has most of and may use; without any, one by chance.</summary>
    public static BOOSTER_IID Choose() => Array.FindAll(_order, IsInHand) is { Length: > 0 } owned
        ? owned.MaxBy(CountOf)
        : _order[App.Current.RulesRandom.Next(_order.Length)];

    public static int CountOf(BOOSTER_IID booster) => DataManager.MyInfo.GetMyItemInfo((int)booster)?.item_cnt ?? 0;

    private static bool IsInHand(BOOSTER_IID booster) =>
        CountOf(booster) > 0 && DataManager.UserInfo.GetCurrentGameLevel() >= (DataManager.GameInfo.GetItemInfoDesc((int)booster) is ItemInfoDesc item ? item.unlock_level : 0);
}
