namespace Gildbrook.Contract.Shop;

public sealed class ShopInfo
{
    public List<CashShopInfo> shopCashList = [];
    public List<ShopItemInfo> shopItemList = [];
    public List<PackageShopInfo> shopPackageList = [];
    public List<ShopLineUp> shopLineUp = [];
    public List<ShopSPOLineUp> shopSPOLineUp = [];
    public List<PackageSPOShopInfo> shopPackageSPOList = [];

    public ShopItemInfo? GetShopItemInfo(int iid) => shopItemList.Find(row => row.iid == iid);

    public CashShopInfo? GetCashShopInfo(int cid) => shopCashList.Find(row => row.cid == cid);

    public PackageShopInfo? GetPackageShopInfo(int pid) => shopPackageList.Find(row => row.pid == pid);

    public PackageSPOShopInfo? GetPackageSPOShopInfo(int pid) => shopPackageSPOList.Find(row => row.pid == pid);

    /// <summary>Returns the first row whose range contains the player's average payment, or else the last row.</summary>
    public ShopLineUp? GetProperShopLineUp(float avg_price) =>
        shopLineUp.Find(row => row.cond_from <= avg_price && avg_price <= row.cond_to) ?? shopLineUp.LastOrDefault();

    /// <inheritdoc cref="GetProperShopLineUp"/>
    public ShopSPOLineUp? GetProperShopSPOLineUp(float avg_price) =>
        shopSPOLineUp.Find(row => row.cond_from <= avg_price && avg_price <= row.cond_to) ?? shopSPOLineUp.LastOrDefault();
}
