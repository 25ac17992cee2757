using Gildbrook.Engine.Storage;
using Gildbrook.Engine.Web;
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

    /// <summary>The server adds each payment once. It recognises one that is reported again by its id.</summary>
    [Fact]
    public void Payments_of_different_runs_have_different_ids()
    {
        HashSet<string?> ids = [];
        for (int day = 1; day <= 2; day++)
        {
            var start = new DateTimeOffset(2027, 1, day, 9, 0, 0, TimeSpan.Zero);
            using var shipped = new ShippedApp(new MemoryFiles(), new NoWeb(), start: start);
            IAPManager.Instance.Pay("qtz_jewel_110_new", id => ids.Add(id));
            shipped.App.Click("Pay");
        }

        Assert.Equal(2, ids.Count);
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
