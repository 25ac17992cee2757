using System.Globalization;
using Gildbrook.Contract.Content;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Services.Store;

public enum PurchaseResult
{
    Bought,
    Cancelled,
    Failed,
}

/// <summary>
/// The store for purchases with money, simulated here. Each purchase is reported to the game server, at the latest when
/// it can be reached again. The player's account therefore keeps it, even if the game's files are lost.
/// </summary>
public sealed class IAPManager : Singleton<IAPManager>
{
    private static StoreCatalogue Catalogue => ShippedTables.StoreProducts;

    /// <summary>Returns an empty text for products that the store doesn't sell.</summary>
    public string GetPriceText(string productId) => FindProduct(productId) is { } product ? Write((decimal)product.price, "N2") : "";

    /// <summary>Returns the price before a discount, as a whole number. Empty for products that the store doesn't sell.</summary>
    public string GetEarlierPriceText(string productId, int discountPercent) =>
        discountPercent < 100 && FindProduct(productId) is { } product
            ? Write(Math.Round((decimal)product.price * 100 / (100 - discountPercent)), "N0")
            : "";

    /// <param name="onEnd">Called once with the result.</param>
    public void Buy(string productId, Action<PurchaseResult> onEnd)
    {
        AppEventManager.AppEvent_PURCHASE_STEP(productId, IAP_PURCHASE_STEP.IAP_REQUEST);
        CheckoutWindow.Open(GetPriceText(productId), isPaid =>
        {
            AppEventManager.AppEvent_PURCHASE_STEP(productId, isPaid ? IAP_PURCHASE_STEP.IAP_SUCCES : IAP_PURCHASE_STEP.IAP_FAIL);
            if (isPaid)
                Book(productId, MakeTransactionId(), onEnd);
            else
                onEnd(PurchaseResult.Cancelled);
        });
    }

    private static void Book(string productId, string transactionId, Action<PurchaseResult> onEnd)
    {
        UILoadingBlocker.Instance.WaitForAnswer();
        NetworkMessageFunctions.Net_StorePurchase(productId, transactionId, stands =>
        {
            UILoadingBlocker.Instance.CloseLoadingBlocker();
            if (stands && FindProduct(productId) is { } product)
                AppEventForAppsFlyer.SendPurchaseEvent(product.price, Catalogue.currency, transactionId);
            onEnd(stands ? PurchaseResult.Bought : PurchaseResult.Failed);
        });
    }

    private static StoreProduct? FindProduct(string productId) => Catalogue.products.Find(product => product.id == productId);

    private static string Write(decimal price, string format) => Catalogue.symbol + price.ToString(format, LocalizationText.Numbers);

    private string MakeTransactionId() =>
        string.Create(CultureInfo.InvariantCulture, $"{App.Clock.UtcNow:yyyyMMddHHmmssfff}-{App.Clock.TickNumber}");
}
