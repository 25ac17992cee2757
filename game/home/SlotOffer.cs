using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Home;

/// <summary>Which slots the player may furnish next, and how their icons keep apart.</summary>
public static class SlotOffer
{
    private const int MostSlots = 3;
    private const float TooNear = 145;
    private const float PushedApart = 150;

    /// <summary>The prices below the icons need room too.</summary>
    private const float HeightShare = 1.35f;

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

    public static void PushApart(Span<Vector2> places)
    {
        bool hasMoved = true;
        // Three in a corner may push each other about; a few rounds settle all that is not hopeless.
        for (int round = 0; hasMoved && round < 50; round++)
        {
            hasMoved = false;
            for (int a = 0; a < places.Length; a++)
            {
                for (int b = a + 1; b < places.Length; b++)
                    hasMoved |= PushApart(ref places[a], ref places[b]);
            }
        }
    }

    private static bool PushApart(ref Vector2 a, ref Vector2 b)
    {
        var shape = new Vector2(1, HeightShare);
        float distance = Vector2.Distance(a / shape, b / shape);
        if (distance >= TooNear)
            return false;

        Vector2 way = Vector2.Normalize(Vector2.Max(Vector2.Abs(a - b) / shape, Vector2.One));
        Vector2 step = way * shape * (PushedApart - distance) / 2;
        Vector2 side = new(a.X < b.X ? -1 : 1, a.Y < b.Y ? -1 : 1);
        a += step * side;
        b -= step * side;
        return true;
    }
}
