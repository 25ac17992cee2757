using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>Who is offered which package, and when one may open by itself.</summary>
internal static class Offers
{
    private const int StarterPackLevel = 24;

    public static bool HasStarterPack =>
        !DataManager.MyInfo.IsPaymentUser
        && (DataManager.StatisticInfo.boughtMove == 1 || DataManager.MyInfo.GetCurrentGameLevel() >= StarterPackLevel);

    public static bool HasSeasonPack =>
        GameOptionInfo.Black_Friday_ON && DataManager.MyInfo.GetCurrentGameLevel() >= GameOptionInfo.Black_Friday_Start_Level;

    /// <summary>Once a run on days when it has not been seen, and after every third ad. Asking uses the chance up.</summary>
    public static bool TakeStarterPackChance()
    {
        UserStatisticInfo statistic = DataManager.StatisticInfo;
        bool isForced = statistic.forceOpenStarterPackPopup && HasStarterPack;
        statistic.forceOpenStarterPackPopup = false;
        return isForced || (!statistic.didOpenStarterPackPopup && DataManager.Instance.IsAbleToOpenStarterPack());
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
