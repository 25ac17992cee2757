using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Shop;

/// <summary>Jewels sold for money.</summary>
public sealed class CashShopInfo
{
    /// <summary>The number of an <see cref="EnumProductList"/> product.</summary>
    [ListKey]
    public int cid;
    public string name = "";
    public int cash;
    public int price;
    public int tag;
    public int sale_rate;
}
