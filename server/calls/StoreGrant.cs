using Gildbrook.Contract.Content;
using Gildbrook.Contract.Shop;

namespace Gildbrook.Server.Calls;

/// <summary>The content of a store product.</summary>
internal sealed record StoreGrant(int Jewels, params ItemAmount[] Items)
{
    /// <param name="version">
    /// Version of the game in which the player has paid. The purchase may be reported after an update.
    /// </param>
    public static StoreGrant? Find(GameContent content, string product, int version)
    {
        if ((content.Tables.FindGrant($"{product} {version}") ?? content.Tables.FindGrant(product)) is { } pack)
            return new StoreGrant(pack.cash, pack.GetItems());

        ShopInfo shop = content.Rules.shopInfo;
        if (IsIn<EnumProductList>(product, out int number))
            return shop.GetCashShopInfo(number) is { } jewels ? new StoreGrant(jewels.cash) : null;
        if (IsIn<EnumPackageBundleProductList>(product, out number))
            return shop.GetPackageShopInfo(number) is { } package ? new StoreGrant(package.cash, package.GetItems()) : null;
        if (IsIn<EnumPackageSPOProductList>(product, out number))
            return shop.GetPackageSPOShopInfo(number) is { } offer ? new StoreGrant(offer.cash, offer.GetItems()) : null;
        if (content.Tables.piggyBank.Find(step => step.product == product) is { } piggy)
            return new StoreGrant(piggy.piggyNeedCoin);
        return content.Tables.sale.packages.Find(package => package.Product == product) is { } sale
            ? new StoreGrant(sale.cash, sale.GetItems())
            : null;
    }

    private static bool IsIn<TProducts>(string product, out int number) where TProducts : struct, Enum
    {
        bool isIn = Enum.GetNames<TProducts>().Contains(product);
        number = isIn ? Convert.ToInt32(Enum.Parse<TProducts>(product)) : 0;
        return isIn;
    }
}
