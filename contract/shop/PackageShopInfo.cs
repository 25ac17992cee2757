namespace Gildbrook.Contract.Shop;

/// <summary>
/// Jewels and items sold for money. The pid is the number of the product in <see cref="EnumPackageBundleProductList"/>.
/// </summary>
public sealed class PackageShopInfo : BundleInfo
{
    public int price;
    public int discountrate_tag;
}
