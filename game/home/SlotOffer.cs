using Gildbrook.Contract.Home;
using Gildbrook.Game.Home.Slots;

namespace Gildbrook.Game.Home;

/// <summary>Which slots the player may furnish next, and how their icons keep apart.</summary>
public static class SlotOffer
{
    private const int MostSlots = 3;

    /// <summary>Leaves a little air between icons side by side or above each other.</summary>
    private const float Apart = 204;

    /// <summary>
    /// Of each tier the first slot that is still to be bought, from the lowest tier on. What has to be torn down first
    /// stands alone; tiers below 0 never come up.
    /// </summary>
    public static List<DecorationItemSlot> Choose(IEnumerable<DecorationItemSlot> slots)
    {
        List<DecorationItemSlot> offered = [];
        int tier = 0;
        foreach (DecorationItemSlot slot in slots.Where(static slot => !slot.IsPurchaced).OrderBy(static slot => slot.priority_1).ThenBy(static slot => slot.priority_2))
        {
            if (slot.priority_1 < tier)
                continue;

            tier = slot.priority_1 + 1;
            offered.Add(slot);
            if (offered.Count == MostSlots || offered[0].IsDemolitionSlot())
                break;
        }

        return offered;
    }

    /// <summary>
    /// Where the icons stand, from the middle of the room: at their slots, or as near as the lobby's buttons and the icons
    /// before them allow.
    /// </summary>
    public static List<Vector2> PlaceIcons(IEnumerable<DecorationItemSlot> offered)
    {
        List<Vector2> places = [];
        foreach (DecorationItemSlot slot in offered)
        {
            Vector2 wanted = slot.Place;
            if (slot.markShift is [float right, float up])
                wanted += new Vector2(right, up);
            places.Add(FindPlacesBeside(wanted, places)
                .Select(UISlotOutOfBoundaryChecker.CheckOutOfBoundary)
                .Where(place => places.TrueForAll(other => IsClear(place - other)))
                .MinBy(place => Vector2.DistanceSquared(place, wanted)));
        }

        return places;
    }

    /// <summary>The nearest free place is level with the wanted one or with an icon's side.</summary>
    private static IEnumerable<Vector2> FindPlacesBeside(Vector2 wanted, List<Vector2> taken) =>
        from x in taken.SelectMany(static icon => (float[])[icon.X - Apart, icon.X + Apart]).Prepend(wanted.X)
        from y in taken.SelectMany(static icon => (float[])[icon.Y - Apart, icon.Y + Apart]).Prepend(wanted.Y)
        select new Vector2(x, y);

    private static bool IsClear(Vector2 way) => Math.Abs(way.X) >= SlotIcon.Width || Math.Abs(way.Y) >= SlotIcon.Height;
}
