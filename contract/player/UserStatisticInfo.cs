using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Player;

public sealed class UserStatisticInfo
{
    public int current_level_fail_count;
    public int current_level_success_count;
    public int current_level_try_count;

    /// <summary>1 once the player has bought moves.</summary>
    public int boughtMove;
    public int boughtStartPack;

    /// <summary>Day of the month on which the starter pack last opened by itself.</summary>
    public int starter_back_last_close_day;

    [JsonIgnore]
    public int level_fail_continue_count;

    [JsonIgnore]
    public int boosterRecommendLastLevel;

    /// <summary>Number of attempts since the program started. Always 0 in the file.</summary>
    public int level_try_all_count_this_session;
    public bool clickedReviewButton;

    [JsonIgnore]
    public bool didOpenStarterPackPopup;

    [JsonIgnore]
    public bool forceOpenStarterPackPopup;

    [JsonIgnore]
    public bool didOpenSpecialInfoPopup;

    public Statistic_PurchaseInfo purchase = new();
}

public sealed class Statistic_PurchaseInfo
{
    public int totlaPurchaseCount;
    public int totlaPurchaseJewelCount;

    public void UpdatePurchaseInfo(int jewelCount)
    {
        totlaPurchaseCount++;
        totlaPurchaseJewelCount += jewelCount;
    }
}
