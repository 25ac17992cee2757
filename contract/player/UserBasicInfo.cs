using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Player;

public class UserBasicInfo
{
    public string tr_uid = "";

    /// <summary>The next level to play. One above the last level when all are won.</summary>
    public int current_game_level;
    public int coin;

    /// <summary>Number of jewels.</summary>
    public int cash;
    public string avgPayPrice = "0.00";

    /// <summary>Remaining seconds of the special offer.</summary>
    public int spoRemainTime;

    [JsonIgnore]
    public int LastEarnCoin;
}
