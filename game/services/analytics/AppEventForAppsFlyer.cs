namespace Gildbrook.Game.Services.Analytics;

/// <summary>Tells the service that knows which advertisement brought a player what he has paid.</summary>
public static class AppEventForAppsFlyer
{
    /// <summary>The service's name for income; each build may have its own.</summary>
    private const string RevenueEventToken = "income";

    /// <param name="currency">An ISO code.</param>
    public static void SendPurchaseEvent(double price, string currency, string transactionId) => AppEventManager.SendRevenue(RevenueEventToken, new()
    {
        ["REVENUE"] = price,
        ["CURRENCY"] = currency,
        ["TRANSACTION_ID"] = transactionId,
    });
}
