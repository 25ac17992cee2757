using System.Numerics;
using Gildbrook.Contract.Home;
using Gildbrook.Game.Home;

namespace Gildbrook.Game.Tests.Home;

public sealed class SlotOfferTests
{
    /// <param name="slots">Tier and place of each, "x" for a thing to tear down, "b" for a bought slot.</param>
    [Theory]
    [InlineData("1.2 1.1 2.0 3.0 4.0", "2 3 4")]
    [InlineData("0.0x 1.0 2.0", "1")]
    [InlineData("0.1 1.0x 2.0", "1 2 3")]
    [InlineData("0.0b 0.1 -1.0 5.0", "2 4")]
    [InlineData("0.0b 1.0b", "")]
    public void The_first_of_each_tier_is_offered_at_most_three(string slots, string offered)
    {
        DecorationItemSlot[] all = [.. slots.Split(' ').Select(static (text, index) => new DecorationItemSlot
        {
            slotID = 1001101 + index,
            slotCategory = text.EndsWith('x') ? (byte)1 : (byte)2,
            priority_1 = int.Parse(text.TrimEnd('x', 'b').Split('.')[0], null),
            priority_2 = int.Parse(text.TrimEnd('x', 'b').Split('.')[1], null),
            CurrnetSelectedItemIdx = text.EndsWith('b') ? 0 : -1,
        })];
        Assert.Equal(offered, string.Join(' ', SlotOffer.Choose(all).Select(static slot => slot.slotID % 100)));
    }

    [Fact]
    public void Icons_keep_apart()
    {
        Vector2[] places = [new(100, 100), new(100, 100), new(180, 100)];
        SlotOffer.PushApart(places);
        Assert.All([(0, 1), (0, 2), (1, 2)], pair => Assert.True(Vector2.Distance(places[pair.Item1], places[pair.Item2]) >= 145));

        Vector2[] far = [new(0, 0), new(145, 0)];
        SlotOffer.PushApart(far);
        Assert.Equal(new Vector2(145, 0), far[1]);
    }
}
