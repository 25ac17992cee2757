namespace Gildbrook.Contract.Shop;

/// <summary>A special offer; its pid is the number of an <see cref="EnumPackageSPOProductList"/> product.</summary>
public sealed class PackageSPOShopInfo : BundleInfo
{
    public int pre_price;
    public int price;

    /// <summary>Percent.</summary>
    public int discountrate_tag;
}
