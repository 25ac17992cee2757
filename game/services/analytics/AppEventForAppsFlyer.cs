namespace Gildbrook.Game.Services.Analytics;

/// <summary>Reports purchases to the service that measures advertising.</summary>
public static class AppEventForAppsFlyer
{
    /// <summary>Name of the revenue event. Each build may have its own.</summary>
    private const string RevenueEventToken = "income";

    /// <param name="currency">ISO currency code.</param>
    public static void SendPurchaseEvent(double price, string currency, string transactionId) =>
        AppEventManager.SendRevenue(RevenueEventToken, new()
        {
            ["REVENUE"] = price,
            ["CURRENCY"] = currency,
            ["TRANSACTION_ID"] = transactionId,
        });
}
