using Gildbrook.Game.Framework;
using Gildbrook.Game.Services.Store;

namespace Gildbrook.Game.Tests.Services.Store;

public sealed class IAPManagerTests
{
    [Theory]
    [InlineData("en", "qtz_jewel_110_new", "D$1.99", "D$4")]
    [InlineData("de", "qtz_jewel_110_new", "D$1,99", "D$4")]
    [InlineData("en", "qtz_specialoffer_price_4999", "D$49.99", "D$100")]
    public void The_price_before_a_discount_is_rounded(string language, string product, string now, string before)
    {
        using var shipped = new ShippedApp(language);
        Assert.Equal((now, before), (IAPManager.Instance.GetPriceText(product), IAPManager.Instance.GetEarlierPriceText(product, 50)));
        Assert.Equal("", IAPManager.Instance.GetPriceText("nothing"));
    }

    [Fact]
    public void The_store_is_heard_like_any_other_window()
    {
        using var shipped = new ShippedApp();
        IAPManager.Instance.Pay("qtz_jewel_110_new", static _ => { });
        Assert.True(shipped.App.Sound.IsPlaying(SoundNames.SFX_PopupOpen));

        shipped.App.Click("Close", seconds: 0);
        Assert.True(shipped.App.Sound.IsPlaying(SoundNames.SFX_PopupClose));
    }
}
