using Gildbrook.Engine.Chance;

namespace Gildbrook.Classic.Play;

/// <summary>Chooses moves like an average player, who looks one move ahead and sometimes overlooks the best move.</summary>
internal sealed class MoveChooser
{
    /// <summary>Max random bonus of a move. The higher it is, the more often a worse move is chosen.</summary>
    private const float MaxRandomBonus = 3;

    private readonly MoveFinder _finder = new();

    /// <summary>Returns the chosen move, or null when no move is possible.</summary>
    public PossibleMove? Choose(RandomStream chance)
    {
        float best = 0;
        PossibleMove? choice = null;
        foreach (PossibleMove move in _finder.FindAll())
        {
            float rating = Rate(move) + chance.NextFloat(0, MaxRandomBonus);
            if (choice is not null && rating <= best)
                continue;

            best = rating;
            choice = move;
        }

        return choice;
    }

    private static bool IsPainted(TileSlot slot) => slot.ConnectedTile?.code == GameDefine.TILE_SPLASH_CODE;

    /// <summary>Rates a move. Goals count most, then the special that the move makes.</summary>
    private float Rate(PossibleMove move)
    {
        IngameDataStorage store = IngameDataStorage.Instance;
        IReadOnlyList<TileSlot> slots = _finder.SlotsOf(move);
        float rating = move.Kind switch { MoveKind.MIX => 8, MoveKind.WILD => 6, MoveKind.TNT => 5, MoveKind.BASIC => 0, _ => 4 };
        string colour = move.Key == move.First ? move.Second.Matching_code : move.First.Matching_code;
        if (store.IsGoalBlock(colour) && !store.IsCollectingComplete(colour))
            rating += 2 * slots.Count;

        bool spreads = slots.Any(IsPainted);
        foreach (TileSlot slot in slots)
        {
            if (slot.ConnectedTileCover is not null)
                rating += 2;
            if (spreads && !IsPainted(slot))
                rating += 3;
            foreach (TileSlot beside in MapDataManager.Instance.getTileSlot4Dir(slot))
            {
                if (beside.getBlock() is IMatchingAroundObs or { BlockCover: IMatchingAroundObs })
                    rating += 1;
            }
        }

        return rating;
    }
}
