namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>Hits cell after cell outward, to the board's edge or an open cushion. It drags paint along from the first painted cell that it meets.</summary>
internal static class LineStrike
{
    /// <param name="attacker">Has to live until the last hit.</param>
    /// <param name="from">The line's centre, which is not hit itself.</param>
    /// <param name="first">How many cells from there the first one lies.</param>
    /// <returns>Seconds until the last hit.</returns>
    public static float Run(SpecialBlock attacker, SlotPlace from, int columnStep, int rowStep, int first = 1, float lockSeconds = GameDefine.ROCKET_LOCK_TIME)
    {
        MapDataManager map = MapDataManager.Instance;
        bool paints = map.getTileSlot(from.Column, from.Row) is { } centre && map.IsSplashTile(centre);
        float seconds = 0;
        for (int distance = first; map.getTileSlot(from.Column + (distance * columnStep), from.Row + (distance * rowStep)) is { } slot; distance++)
        {
            bool isPainted = paints;
            seconds = (distance - first) * GameDefine.ROCKET_INTERVAL;
            slot.Lock();
            BlockBoard.Instance.After(seconds, () =>
            {
                slot.LockByTime(lockSeconds);
                attacker.Hit(slot, isPainted);
            });
            paints |= map.IsSplashTile(slot);
            if (slot.getBlock() is { code: GameDefine.BLOCK_CUSHION, BlockCover: null })
                break;
        }

        return seconds;
    }
}
