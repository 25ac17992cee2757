using System.Globalization;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Shop;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>Who is offered which package, and when one may open by itself.</summary>
public static class Offers
{
    private const string FirstSpecialOffer = "1";
    private const string SeasonPackTimer = "season_pack_timer";

    /// <summary>Once for each player, whatever else he has bought.</summary>
    public static bool HasStarterPack =>
        DataManager.StatisticInfo.boughtStartPack != 1
        && (DataManager.StatisticInfo.boughtMove == 1 || DataManager.MyInfo.GetCurrentGameLevel() >= DataManager.StarterPackLevel);

    /// <summary>Newcomers get the smallest one, others what suits their payments.</summary>
    public static PackageSPOShopInfo? SpecialOffer
    {
        get
        {
            ShopInfo shop = DataManager.GameInfo.shopInfo;
            string? number = DataManager.MyInfo.IsPaymentUser ? shop.GetProperShopSPOLineUp(DataManager.MyInfo.GetAvgPayPrice())?.pids : FirstSpecialOffer;
            return int.TryParse(number, CultureInfo.InvariantCulture, out int pid) ? shop.GetPackageSPOShopInfo(pid) : null;
        }
    }

    /// <summary>Seconds.</summary>
    public static int SpecialOfferTimeLeft => (int)TimeManager.getRemainTime(DefineValues.SPECIAL_OFFER_TIMER);

    public static bool HasSpecialOffer => SpecialOfferTimeLeft > 0 && SpecialOffer?.unlock_level <= DataManager.MyInfo.GetCurrentGameLevel();

    public static bool HasSeasonPack =>
        GameOptionInfo.Black_Friday_ON
        && DataManager.MyInfo.GetCurrentGameLevel() >= GameOptionInfo.Black_Friday_Start_Level
        && (!TimeManager.Contain(SeasonPackTimer) || TimeManager.getRemainTime(SeasonPackTimer) > 0);

    /// <summary>Who plays past the last day of the season's pack sees it go. Call it after each login.</summary>
    public static void StartSeasonPackTime()
    {
        TimeManager.Remove(SeasonPackTimer);
        if (GameOptionInfo.SeasonPackSeconds > 0)
            TimeManager.Add(SeasonPackTimer, GameOptionInfo.SeasonPackSeconds, 1);
    }

    /// <summary>After every so many tries of levels, as the server sets.</summary>
    public static bool IsSpecialOfferDue() =>
        GameOptionInfo.Special_Offer_Popup_Freq is not 0 and var frequency
        && DataManager.StatisticInfo.level_try_all_count_this_session % frequency == 0
        && HasSpecialOffer;

    /// <summary>Once a day, and after every third ad. Asking uses the chance up. Whoever needs jewels sees the pack as often as he asks for them.</summary>
    public static bool TakeStarterPackChance()
    {
        UserStatisticInfo statistic = DataManager.StatisticInfo;
        bool isForced = statistic.forceOpenStarterPackPopup && HasStarterPack;
        statistic.forceOpenStarterPackPopup = false;
        int today = App.Current.Clock.LocalNow.Day;
        bool isFirstToday = !statistic.didOpenStarterPackPopup && statistic.starter_back_last_close_day != today;
        if (!isForced && !(isFirstToday && DataManager.Instance.IsAbleToOpenStarterPack()))
            return false;

        statistic.starter_back_last_close_day = today;
        return true;
    }

    /// <summary>Once a run. Asking uses the chance up.</summary>
    public static bool TakeSeasonPackChance()
    {
        if (DataManager.ContentsDataInfo.IsBlackFridaySessionPopUp || !HasSeasonPack)
            return false;

        DataManager.ContentsDataInfo.IsBlackFridaySessionPopUp = true;
        return true;
    }
}
