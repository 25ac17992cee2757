namespace Gildbrook.Contract.Calls;

/// <summary>Requests more coins for the level just won, in return for an ad or jewels.</summary>
public sealed class Net_LevelEnd_ExtraCoins()
    : NetEvent(true, Enum_NetMessageType.game_play_end_extra_coins, "/game/end_extra_coins")
{
    public int gid;
    public int earn_coins;
    public bool view_ad;
    public bool use_cash;
}

public sealed class NetLevelEndExtraCoinsResult : Net_ResultBase
{
    public Data data = new();

    public int ResultCoinFromServer => data.user_earn_coins;

    public sealed class Data
    {
        /// <summary>Coins added by this call.</summary>
        public int user_earn_coins;
    }
}
