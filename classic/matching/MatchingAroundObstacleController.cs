namespace Gildbrook.Classic.Matching;

internal static class MatchingAroundObstacleController
{
    /// <summary>Hits the neighbours of a match. Each is hit once, even if it touches several blocks of the match.</summary>
    public static void Check(IReadOnlyList<TileSlot> match)
    {
        // The neighbours are collected first, because a hit may start another match.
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
