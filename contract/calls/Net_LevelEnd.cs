using Gildbrook.Contract.Events;
using Gildbrook.Contract.League;

namespace Gildbrook.Contract.Calls;

public sealed class Net_LevelEnd() : NetEvent(true, Enum_NetMessageType.game_play_end, "/game/end")
{
    public int gid;
    public int table_version;

    /// <summary>True when the level was won.</summary>
    public bool game_result;
    public int[] remain_items = [];
    public int earn_coins;
    public int remain_moves;
    public bool view_ad;
    public bool use_cash;
    public int ingameItem1;
    public int ingameItem2;
    public int ingameItem3;
    public int ingameItem4;
    public int addMove3;
    public int addMove5;
    public List<IngamePlayDataBigQuery> bigQuery = [];
    public int earnPeriodCurrency;
}

public sealed class NetLevelEndResult : Net_ResultBase
{
    public Data data = new();

    public int ResultCoinFromServer => data.user_earn_coins;
    public int[] ResultItemsFromServer => data.remainItems;

    public sealed class Data
    {
        /// <summary>Coins added by this level.</summary>
        public int user_earn_coins;
        public bool game_result;

        /// <summary>Stock of the items 2 to 5.</summary>
        public int[] remainItems = [];
        public NetPartyTimeResultDataOnLevelEnd oneClearResult = new();
        public LeagueGameEndData leagueResult = new();
    }
}
