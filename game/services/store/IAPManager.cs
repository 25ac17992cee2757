using System.Globalization;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Store;

public enum PurchaseResult
{
    Bought,
    Cancelled,
    Failed,
}

/// <summary>
/// The shop for real money, which is play money here. The game server hears of each purchase, at the latest when it can
/// be reached again, so that the player's account holds it whatever happens to the game.
/// </summary>
public sealed class IAPManager : Singleton<IAPManager>
{
    private static StoreCatalogue Catalogue => ShippedTables.StoreProducts;

    /// <summary>Empty for what the store does not sell.</summary>
    public string GetPriceText(string productId) => Write(Catalogue.products.Find(product => product.id == productId)?.price);

    /// <summary>What the product cost before a discount; empty for what the store does not sell.</summary>
    public string GetEarlierPriceText(string productId, int discountPercent) =>
        discountPercent < 100 ? Write(Catalogue.products.Find(product => product.id == productId)?.price * 100 / (100 - discountPercent)) : "";

    /// <param name="onEnd">Hears once how it ended.</param>
    public void Buy(string productId, Action<PurchaseResult> onEnd) => CheckoutWindow.Open(GetPriceText(productId), isPaid =>
    {
        if (isPaid)
            NetworkMessageFunctions.Net_StorePurchase(productId, MakeTransactionId(), stands => onEnd(stands ? PurchaseResult.Bought : PurchaseResult.Failed));
        else
            onEnd(PurchaseResult.Cancelled);
    });

    private static string Write(double? price) => price is { } known ? Catalogue.symbol + known.ToString("N2", LocalizationText.Numbers) : "";

    private string MakeTransactionId() =>
        string.Create(CultureInfo.InvariantCulture, $"{App.Clock.UtcNow:yyyyMMddHHmmssfff}-{App.Clock.TickNumber}");
}
