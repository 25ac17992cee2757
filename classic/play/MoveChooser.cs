using Gildbrook.Engine.Chance;

namespace Gildbrook.Classic.Play;

/// <summary>Chooses moves as a fair player would, who looks one move ahead and overlooks some.</summary>
internal sealed class MoveChooser
{
    /// <summary>How much better a move may be and still be overlooked.</summary>
    private const float Carelessness = 3;

    private readonly MoveFinder _finder = new();

    /// <summary>Null when there is none.</summary>
    public PossibleMove? Choose(RandomStream chance)
    {
        float best = 0;
        PossibleMove? choice = null;
        foreach (PossibleMove move in _finder.FindAll())
        {
            float worth = Judge(move) + chance.NextFloat(0, Carelessness);
            if (choice is not null && worth <= best)
                continue;

            best = worth;
            choice = move;
        }

        return choice;
    }

    private static bool IsPainted(TileSlot slot) => slot.ConnectedTile?.code == GameDefine.TILE_SPLASH_CODE;

    /// <summary>Goals count most, then the special that it makes.</summary>
    private float Judge(PossibleMove move)
    {
        IngameDataStorage store = IngameDataStorage.Instance;
        IReadOnlyList<TileSlot> slots = _finder.SlotsOf(move);
        float worth = move.Kind switch { MoveKind.MIX => 8, MoveKind.WILD => 6, MoveKind.TNT => 5, MoveKind.BASIC => 0, _ => 4 };
        string colour = move.Key == move.First ? move.Second.Matching_code : move.First.Matching_code;
        if (store.IsGoalBlock(colour) && !store.IsCollectingComplete(colour))
            worth += 2 * slots.Count;

        bool spreads = slots.Any(IsPainted);
        foreach (TileSlot slot in slots)
        {
            if (slot.ConnectedTileCover is not null)
                worth += 2;
            if (spreads && !IsPainted(slot))
                worth += 3;
            foreach (TileSlot beside in MapDataManager.Instance.getTileSlot4Dir(slot))
            {
                if (beside.getBlock() is IMatchingAroundObs or { BlockCover: IMatchingAroundObs })
                    worth += 1;
            }
        }

        return worth;
    }
}
