namespace Gildbrook.Contract.Calls;

public sealed class Net_IngameItemPurchase() : NetEvent(true, Enum_NetMessageType.ingame_item_purchase, "/item/buy")
{
    public int iid;

    /// <summary>The package that is bought: 1, 2 or 3. Each item is sold in three packages.</summary>
    public int bundle_id;
}

public sealed class Net_IngameItemPurchaseResult : Net_ResultBase
{
    public Data data = new();

    public sealed class Data
    {
        public int remain_cash;
        public int remain_item;
    }
}
