using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Shop;

/// <summary>Three bundles of one item, sold for jewels.</summary>
public sealed class ShopItemInfo
{
    [ListKey]
    public int iid;
    public int bundle_1_cnt;
    public int bundle_1_price;
    public int bundle_2_cnt;
    public int bundle_2_price;
    public int bundle_3_cnt;
    public int bundle_3_price;

    /// <summary>Returns count and price of bundle 1, 2 or 3.</summary>
    public (int Count, int Price)? GetBundle(int number) => number switch
    {
        1 => (bundle_1_cnt, bundle_1_price),
        2 => (bundle_2_cnt, bundle_2_price),
        3 => (bundle_3_cnt, bundle_3_price),
        _ => null,
    };
}
