namespace Gildbrook.Classic.Matching;

/// <summary>
/// Finds the match that a block makes when it lands. Blocks that are still falling don't count. A cross is found from
/// any of its cells.
/// </summary>
public sealed class CascadeSearch : MatchSearch
{
    /// <summary>Max distance in cells between a block and its slot. A block farther away is still falling.</summary>
    private const float MaxLandedDistance = 0.3f;

    private const int MaxCrossRow = 4;

    private readonly List<TileSlot> _crossing = [];

    /// <summary>
    /// Returns the slot where the match's special will appear: the highest one without a cover or a TNT. If all blocks are
    /// TNTs, it is the leftmost one. Returns null when there is no such slot.
    /// </summary>
    public TileSlot? FindKeySlot()
    {
        TileSlot? best = null;
        foreach (TileSlot slot in Match)
        {
            bool isFree = slot.getBlock() is { BlockCover: null, code: not GameDefine.TNT };
            if (isFree && (best is null || slot.row > best.row || (slot.row == best.row && slot.col < best.col)))
                best = slot;
        }

        return best ?? (Match.All(static slot => slot.getBlock()?.code == GameDefine.TNT) ? Match.MinBy(static slot => slot.col) : null);
    }

    protected override bool IsMatching(TileSlot slot, TileSlot? other) =>
        base.IsMatching(slot, other)
            && Vector2.DistanceSquared(other!.getBlock()!.Object.LocalPlace, other.Place) <= MaxLandedDistance * MaxLandedDistance;

    protected override MATCHING_TYPE FindShape()
    {
        int row = CountRow(Key, Row);
        int column = CountColumn(Key, Column);
        if (row >= 5)
            return JoinLine(MATCHING_TYPE.M_5_BY_1, Row);
        if (column >= 5)
            return JoinLine(MATCHING_TYPE.M_1_BY_5, Column);
        if (FindCross(row, column))
            return MATCHING_TYPE.M_3_BY_3;
        if (row >= 4)
            return JoinLine(MATCHING_TYPE.M_4_BY_1, Row);
        if (column >= 4)
            return JoinLine(MATCHING_TYPE.M_1_BY_4, Column);
        if (FindSquare(Key))
        {
            JoinOneMore(Key);
            return MATCHING_TYPE.M_2_BY_2;
        }

        if (row < 3 && column < 3)
            return MATCHING_TYPE.FAIL;

        Join(row >= 3 ? Row : Column);
        return FindSquareInLine();
    }

    private MATCHING_TYPE JoinLine(MATCHING_TYPE type, List<TileSlot> line)
    {
        Join(line);
        return type;
    }

    private bool FindCross(int row, int column)
    {
        if (row >= 3 && column >= 3)
        {
            Join(Row);
            Join(Column);
            return true;
        }

        return row >= 3 ? FindCrossingOf(Row, isRow: true) : column >= 3 && FindCrossingOf(Column, isRow: false);
    }

    private bool FindCrossingOf(List<TileSlot> line, bool isRow)
    {
        foreach (TileSlot slot in line)
        {
            if ((isRow ? CountColumn(slot, _crossing) : CountRow(slot, _crossing, MaxCrossRow)) < 3)
                continue;
            // This slot is the centre of a cross. The search that starts there finds the whole cross.
            if (IsCentreOfCross(slot))
                return false;

            Join(line);
            Join(_crossing);
            return true;
        }

        return false;
    }

    private bool IsCentreOfCross(TileSlot slot) =>
        Map.getTileSlot4Dir(slot) is { Length: 4 } around
            && Array.TrueForAll(around, neighbour => neighbour.Matching_code == slot.Matching_code);

    /// <summary>
    /// Looks for a square that touches the line of three. If there is one, the square replaces the line as the match.
    /// </summary>
    private MATCHING_TYPE FindSquareInLine()
    {
        for (int i = 0; i < Match.Count; i++)
        {
            TileSlot slot = Match[i];
            if (!FindSquare(slot))
                continue;

            JoinOneMore(slot);
            return MATCHING_TYPE.M_2_BY_2;
        }

        return MATCHING_TYPE.DEFAULT;
    }

    /// <summary>
    /// Adds one equal neighbour of the square to the match, if there is any. Squares made by a swap take all connected
    /// ones instead.
    /// </summary>
    private void JoinOneMore(TileSlot from)
    {
        for (int i = 0; i < Match.Count; i++)
        {
            foreach (TileSlot neighbour in Map.getTileSlot4Dir(Match[i]))
            {
                if (IsMatching(from, neighbour) && Join(neighbour))
                    return;
            }
        }
    }
}
