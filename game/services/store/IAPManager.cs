using System.Globalization;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data;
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
/// The shop for real money, which is play money here. It tells the game server of each purchase before it says that
/// anything was bought, so that the player's account holds it whatever happens to the game.
/// </summary>
public sealed class IAPManager : Singleton<IAPManager>
{
    private const string CatalogueFile = "tables/storeProducts.json";
    private const int Tries = 3;
    private const double SecondsPerTry = 5;

    private StoreCatalogue? _catalogue;

    private StoreCatalogue Catalogue =>
        _catalogue ??= RecordJson.Read<StoreCatalogue>(App.Options.PackageFiles.ReadText(CatalogueFile) ?? "{}")!;

    /// <summary>Empty for what the store does not sell.</summary>
    public string GetPriceText(string productId) => Catalogue.products.Find(product => product.id == productId)?.priceText ?? "";

    /// <param name="onEnd">Hears once how it ended.</param>
    public void Buy(string productId, Action<PurchaseResult> onEnd) => CheckoutWindow.Open(GetPriceText(productId), isPaid =>
    {
        if (isPaid)
            Report(MakeNotice(productId), Tries, onEnd);
        else
            onEnd(PurchaseResult.Cancelled);
    });

    private static bool IsBooked(string reply) => RecordJson.Read<NetErrorMessage>(reply) is { result: true };

    private Net_StorePurchase MakeNotice(string productId) => new()
    {
        product_id = productId,
        transaction_id = string.Create(CultureInfo.InvariantCulture, $"{App.Clock.UtcNow:yyyyMMddHHmmssfff}-{App.Clock.TickNumber}"),
        version = DefineValues.Version,
        tr_uid = DataManager.GetTRUID(),
        device_id = DefineValues.DeviceUniqueID,
    };

    /// <summary>A notice whose answer was lost is repeated; the server books it once.</summary>
    private void Report(Net_StorePurchase notice, int triesLeft, Action<PurchaseResult> onEnd) =>
        App.Web.PostJson(NetworkDefines.NET_SERVER_ADDR + notice.uri, RecordJson.Write(notice), SecondsPerTry, reply =>
        {
            if (reply.IsSuccess)
                onEnd(IsBooked(reply.Text) ? PurchaseResult.Bought : PurchaseResult.Failed);
            else if (triesLeft > 1)
                Report(notice, triesLeft - 1, onEnd);
            else
                onEnd(PurchaseResult.Failed);
        });
}
