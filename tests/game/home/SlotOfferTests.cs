using System.Numerics;
using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;
using Gildbrook.Game.Home;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Home;

public sealed class SlotOfferTests
{
    /// <param name="slots">
    /// Tier and position of each slot. "x" marks a thing to tear down, "b" a slot that is already bought.
    /// </param>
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

    /// <summary>The server can change the order of slots, so any three may be offered together.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(1000)]
    public void No_icon_covers_another_or_its_price_whatever_is_on_offer_together(int level)
    {
        using var game = new ServedGame();
        GameScenes.Start();
        DataManager.MyInfo.current_game_level = level;
        foreach (int code in ServedGame.Rooms)
        {
            List<DecorationItemSlot> slots = game.GetRoom(code).listDecorationSlots;
            DataManager.CurrentEnteredEpisodeType = code < 20000 ? EPISODE_TYPE.CAREER : EPISODE_TYPE.SPECIAL;
            IEnumerable<DecorationItemSlot[]> offers =
                from a in slots from b in slots from c in slots where a != b && b != c && c != a select (DecorationItemSlot[])[a, b, c];
            foreach (DecorationItemSlot[] offered in offers)
            {
                List<Vector2> places = SlotOffer.PlaceIcons(offered);
                Assert.All([(0, 1), (0, 2), (1, 2)], pair =>
                {
                    Vector2 way = Vector2.Abs(places[pair.Item1] - places[pair.Item2]);
                    Assert.True(
                        way.X >= SlotIcon.Width || way.Y >= SlotIcon.Height,
                        $"{string.Join(", ", offered.Select(static slot => slot.slotID))}: {string.Join(' ', places)}");
                });
                Assert.All(places, static place => Assert.Equal(UISlotOutOfBoundaryChecker.CheckOutOfBoundary(place), place));
            }
        }
    }

    [Fact]
    public void An_icon_with_room_stands_at_its_slot_and_a_later_one_gives_way()
    {
        using var game = new ServedGame();
        DecorationItemSlot MakeSlot(float x, float y) => new() { iconPos = [x, y, 0] };
        Assert.Equal(
            [new(100, 100), new(304, 110), new(-300, 0)],
            SlotOffer.PlaceIcons([MakeSlot(100, 100), MakeSlot(180, 110), MakeSlot(-300, 0)]));
    }
}
