namespace Gildbrook.Classic.Matching;

internal static class MatchingAroundObstacleController
{
    /// <summary>Hits what lies beside a match, each slot once however many of the match touch it.</summary>
    public static void Check(IReadOnlyList<TileSlot> match)
    {
        // A list of its own: what is hit may make matches again.
        List<TileSlot> around = [];
        for (int i = 0; i < match.Count; i++)
        {
            foreach (TileSlot slot in MapDataManager.Instance.getTileSlot4Dir(match[i]))
            {
                if (!around.Contains(slot))
                    around.Add(slot);
            }
        }

        foreach (TileSlot slot in around)
            slot.OnMatchingAround();
    }
}
