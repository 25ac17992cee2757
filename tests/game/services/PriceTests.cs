using Gildbrook.Game.Services.Store;

namespace Gildbrook.Game.Tests.Services;

public sealed class PriceTests
{
    [Theory]
    [InlineData("en", "D$1.99", "D$3.98")]
    [InlineData("de", "D$1,99", "D$3,98")]
    public void Prices_of_now_and_before_are_written_alike(string language, string now, string before)
    {
        using var shipped = new ShippedApp(language);
        const string product = "qtz_jewel_110_new";
        Assert.Equal((now, before), (IAPManager.Instance.GetPriceText(product), IAPManager.Instance.GetEarlierPriceText(product, 50)));
        Assert.Equal("", IAPManager.Instance.GetPriceText("nothing"));
    }
}
