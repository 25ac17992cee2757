using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.League;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Shop;
using Gildbrook.Contract.Support;

namespace Gildbrook.Contract.Content;

/// <summary>Tables that are not sent to players. The game reads the few that it needs from its own files.</summary>
public sealed class ServerTables
{
    public UserInfoToSave newPlayer = new();
    public StoreCatalogue storeProducts = new();
    public List<FixedGrant> fixedGrants = [];
    public JewelPrices jewels = new();
    public LeagueRules league = new();

    /// <summary>The fourth place's row of a tier counts for all further places with a reward.</summary>
    public List<LeagueRewardInfo> leagueRewards = [];
    public List<string> rivalNames = [];
    public List<CalendarEvent> calendar = [];
    public PeriodEventRules periodEvent = new();
    public List<PiggyBankStep> piggyBank = [];
    public SaleOffers sale = new();
    public List<string> wordFilter = [];
    public CommonServiceAnswers commonService = new();
    public NewestVersion newestVersion = new();

    /// <summary>Several of one slot follow each other.</summary>
    public List<ChangedSlot> changedSlots = [];
    public ContentVersions versions = new();

    /// <summary>Null for what is not sold.</summary>
    public int? FindJewelPrice(Enum_JewelUseType use) => jewels.uses.Find(row => row.type == use)?.price;

    /// <summary>Null for what never runs.</summary>
    public CalendarEvent? FindEvent(string name) => calendar.Find(row => row.@event == name);

    /// <summary>Null for what is not rewarded.</summary>
    public FixedGrant? FindGrant(string occasion) => fixedGrants.Find(grant => grant.@for == occasion);
}

/// <summary>Announced to older games.</summary>
public sealed class NewestVersion
{
    /// <summary>As a number: 1240 for "1.24.0". 0 while there is nothing to announce.</summary>
    public int version;

    /// <summary>Above 0: older games can't go on.</summary>
    public int force_update;

    /// <summary>Terms.</summary>
    public string title = "";
    public string message = "";
    public string link = "";
}

public sealed class StoreCatalogue
{
    public string symbol = "";

    /// <summary>An ISO code.</summary>
    public string currency = "";
    public List<StoreProduct> products = [];
}

public sealed class StoreProduct
{
    [ListKey]
    public string id = "";
    public double price;
    public string priceText = "";
}

/// <summary>What comes with an occasion: a product of the store, or one of those named here.</summary>
public sealed class FixedGrant
{
    public const string FinishedRoom = "finished room";
    public const string ThreeOffersOfSale = "three offers of a sale";

    [ListKey]
    public string @for = "";
    public int coin;
    public int cash;
    public int bundle_1_id;
    public int bundle_1_cnt;
    public int bundle_2_id;
    public int bundle_2_cnt;

    public ItemAmount[] GetItems() => ItemAmount.List(new(bundle_1_id, bundle_1_cnt), new(bundle_2_id, bundle_2_cnt));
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
}

public sealed class PiggyBankStep
{
    [ListKey]
    public int piggyNum;

    /// <summary>Jewels for each won level, to open it, and at most.</summary>
    public int piggyEachCoin;
    public int piggyNeedCoin;
    public int capacity;
    public string product = "";
}

public sealed class SaleOffers
{
    /// <summary>What every sale has in common.</summary>
    public SaleSpec sale = new();

    /// <summary>Pictures while the <see cref="CalendarEvent.SeasonPack"/> is sold; without names the usual ones.</summary>
    public SaleSpec season = new();
    public ExposeList gift = new();
    public List<ExposeList> packages = [];
}
