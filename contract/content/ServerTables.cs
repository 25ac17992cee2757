using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.League;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Shop;
using Gildbrook.Contract.Support;

namespace Gildbrook.Contract.Content;

/// <summary>Tables that are not sent to players. The game reads the few it needs from its own files.</summary>
public sealed class ServerTables
{
    public UserInfoToSave newPlayer = new();
    public StoreCatalogue storeProducts = new();
    public List<FixedGrant> fixedGrants = [];
    public JewelPrices jewels = new();
    public LeagueRules league = new();

    /// <summary>Rewards by tier and place. The row of a tier's fourth place applies to all lower places with a reward.</summary>
    public List<LeagueRewardInfo> leagueRewards = [];
    public List<string> rivalNames = [];
    public List<CalendarEvent> calendar = [];
    public PeriodEventRules periodEvent = new();
    public List<PiggyBankStep> piggyBank = [];
    public SaleOffers sale = new();
    public List<string> wordFilter = [];
    public CommonServiceAnswers commonService = new();
    public NewestVersion newestVersion = new();

    /// <summary>Changes to published slots. A slot can have several.</summary>
    public List<ChangedSlot> changedSlots = [];
    public ContentVersions versions = new();

    /// <summary>Returns null for something that is not sold for jewels.</summary>
    public int? FindJewelPrice(Enum_JewelUseType use, bool isClassic = false)
    {
        JewelUse? sold = jewels.uses.Find(row => row.type == use);
        return isClassic && sold is { classicPrice: > 0 } ? sold.classicPrice : sold?.price;
    }

    /// <summary>Returns null for an event that never takes place.</summary>
    public CalendarEvent? FindEvent(string name) => calendar.Find(row => row.@event == name);

    /// <summary>Returns null for an occasion without a reward.</summary>
    public FixedGrant? FindGrant(string occasion) => fixedGrants.Find(grant => grant.@for == occasion);
}

/// <summary>A newer version of the game, announced to players of older ones.</summary>
public sealed class NewestVersion
{
    /// <summary>The version as a number, such as 1240 for "1.24.0". 0 when there is nothing to announce.</summary>
    public int version;

    /// <summary>Above 0 when older versions can't continue.</summary>
    public int force_update;

    /// <summary>Text keys of the announcement.</summary>
    public string title = "";
    public string message = "";
    public string link = "";
}

public sealed class StoreCatalogue
{
    public string symbol = "";

    /// <summary>ISO currency code.</summary>
    public string currency = "";
    public List<StoreProduct> products = [];
}

public sealed class StoreProduct
{
    [ListKey]
    public string id = "";
    public double price;
}

/// <summary>The content of a store product, or the reward for an occasion.</summary>
public sealed class FixedGrant : Bundle
{
    public const string FinishedRoom = "finished room";
    public const string ThreeOffersOfSale = "three offers of a sale";

    /// <summary>
    /// The product or occasion. "qtz_starter_pack 1230" is the content of a product for players who have bought it in version
    /// 1.23.0.
    /// </summary>
    [ListKey]
    public string @for = "";
    public int coin;
}

public sealed class JewelPrices
{
    public List<JewelUse> uses = [];
}

public sealed class JewelUse
{
    [ListKey]
    public Enum_JewelUseType type;
    public int price;

    /// <summary>The price on the classic board, or 0 when it is the same there.</summary>
    public int classicPrice;
}

public sealed class PiggyBankStep
{
    [ListKey]
    public int piggyNum;

    /// <summary>Jewels added per won level.</summary>
    public int piggyEachCoin;

    /// <summary>Jewels needed to open the pig.</summary>
    public int piggyNeedCoin;

    /// <summary>Max number of jewels in the pig.</summary>
    public int capacity;
    public string product = "";
}

public sealed class SaleOffers
{
    /// <summary>Settings shared by all sales.</summary>
    public SaleSpec sale = new();

    /// <summary>
    /// Pictures used while the <see cref="CalendarEvent.SeasonPack"/> is sold. Missing ones are replaced by the usual
    /// pictures.
    /// </summary>
    public SaleSpec season = new();
    public ExposeList gift = new();
    public List<ExposeList> packages = [];
}
