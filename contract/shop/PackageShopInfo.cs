namespace Gildbrook.Contract.Shop;

/// <summary>Jewels and items for money; its pid is the number of an <see cref="EnumPackageBundleProductList"/> product.</summary>
public sealed class PackageShopInfo : BundleInfo
{
    public int price;
    public int discountrate_tag;
}
