namespace Gildbrook.Contract.Shop;

/// <summary>A special offer. Its pid is the number of the product in <see cref="EnumPackageSPOProductList"/>.</summary>
public sealed class PackageSPOShopInfo : BundleInfo
{
    public int pre_price;
    public int price;

    /// <summary>Discount in percent.</summary>
    public int discountrate_tag;
}
