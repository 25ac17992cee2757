using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Classic.Board;

/// <summary>
/// Marks some blocks with a ticket while the limited-time event is running. <see cref="GeneralBlock"/> decides which
/// ones count.
/// </summary>
internal static class TicketPlaceController
{
    private const float ShareOfCells = 0.05f;
    private const int MaxTickets = 4;
    private const int PercentOfDrops = 3;

    public static void SetTicketOnLevelStart()
    {
        if (!PeriodEpisodeSystem.IsOnPeriodeEpisode())
            return;

        MapDataManager map = MapDataManager.Instance;
        TileSlot[] slots = [.. map.GetAllOnlyGeneralBlockTiles()];
        App.Current.RulesRandom.Shuffle(slots);
        foreach (TileSlot slot in slots.Take(Math.Clamp((int)(map.GetHasBlockTileCount() * ShareOfCells), 1, MaxTickets)))
            ((GeneralBlock)slot.getBlock()!).AddTicket();
    }

    public static void SetTicketForDrop(Block block)
    {
        if (block is GeneralBlock ordinary
            && PeriodEpisodeSystem.IsOnPeriodeEpisode()
            && App.Current.RulesRandom.Next(100) < PercentOfDrops)
            ordinary.AddTicket();
    }
}
