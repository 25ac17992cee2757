using Gildbrook.Contract.Events;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Lobby.Sale;

/// <summary>The sale that runs for the player, as the last login told.</summary>
public static class SaleSystem
{
    /// <summary>The gift and two packages.</summary>
    public const int OfferCount = 3;

    private const string Timer = "sale_timer";
    private const int GraceSeconds = 2;

    public static SaleSpec Info => DataManager.UserInfo.ev_saleInfo;

    /// <summary>Seconds.</summary>
    public static int RemainSeconds => Math.Max((int)TimeManager.getRemainTime(Timer), 0);

    public static int TakenCount => Math.Min(Info.purchase_list.Count, OfferCount);

    public static bool IsAbleToShowSale =>
        RemainSeconds > 0
        && Info.expose_list.Count == OfferCount
        && TakenCount < OfferCount
        && DataManager.MyInfo.GetCurrentGameLevel() >= Info.unlock_level;

    /// <summary>All offers are taken. What the box holds is given once, so it does no harm to ask again.</summary>
    public static bool HasEarnedBonus => Info.expose_list.Count == OfferCount && TakenCount == OfferCount;

    /// <summary>After a login without an answer there is none: only the server knows whether it still runs.</summary>
    public static void InitSaleSystem(bool isFromServer) =>
        TimeManager.Add(Timer, isFromServer && Info.remain_time > 0 ? Info.remain_time + GraceSeconds : 0, 1);

    public static bool IsTaken(ExposeList offer) => Info.purchase_list.Exists(taken => taken.pay_id == offer.pid);

    public static void SetTaken(ExposeList offer) => Info.purchase_list.Add(new PurchaseList { pay_id = offer.pid });

    /// <param name="onEnd">Hears whether the coins have come.</param>
    public static void TakeBonus(Action<bool>? onEnd = null) => NetworkMessageFunctions.Net_SaleExtra_Get(reward =>
    {
        if (reward is { reward_cnt: > 0 })
            UILobbyMain.EarnCoin(reward.reward_cnt);
        onEnd?.Invoke(reward is not null);
    });

    /// <summary>Once a run, and again after every so many tries of levels. Asking uses the chance up.</summary>
    public static bool TakeChanceToPopUp()
    {
        bool isFirst = !DataManager.ContentsDataInfo.IsBlackFridaySessionPopUp;
        int tries = DataManager.StatisticInfo.level_try_all_count_this_session;
        bool isDue = isFirst || (Info.expose_playcount > 0 && tries > 0 && tries % Info.expose_playcount == 0);
        if (!isDue || GlobalFunctions.IsOffline || !IsAbleToShowSale)
            return false;

        DataManager.ContentsDataInfo.IsBlackFridaySessionPopUp = true;
        return true;
    }
}
