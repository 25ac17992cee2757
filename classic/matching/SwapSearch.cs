namespace Gildbrook.Classic.Matching;

/// <summary>
/// Finds the match that a swap makes at one of its two slots. Lines of four or more and crosses come before squares,
/// squares before lines of three.
/// </summary>
public sealed class SwapSearch : MatchSearch
{
    protected override MATCHING_TYPE FindShape()
    {
        int row = CountRow(Key, Row);
        int column = CountColumn(Key, Column);
        if (row >= 5)
            return JoinLines(MATCHING_TYPE.M_5_BY_1, Row);
        if (column >= 5)
            return JoinLines(MATCHING_TYPE.M_1_BY_5, Column);
        if (row >= 3 && column >= 3)
            return JoinLines(MATCHING_TYPE.M_3_BY_3, Row, Column);
        if (row == 4)
            return JoinLines(MATCHING_TYPE.M_4_BY_1, Row);
        if (column == 4)
            return JoinLines(MATCHING_TYPE.M_1_BY_4, Column);
        if (FindSquare(Key))
            return JoinRegion();
        return row == 3 ? JoinLines(MATCHING_TYPE.DEFAULT, Row)
            : column == 3 ? JoinLines(MATCHING_TYPE.DEFAULT, Column)
            : MATCHING_TYPE.FAIL;
    }

    private MATCHING_TYPE JoinLines(MATCHING_TYPE type, params ReadOnlySpan<List<TileSlot>> lines)
    {
        foreach (List<TileSlot> line in lines)
            Join(line);
        return type;
    }

    /// <summary>Adds all connected blocks of the square's colour to the match.</summary>
    private MATCHING_TYPE JoinRegion()
    {
        for (int i = 0; i < Match.Count; i++)
        {
            foreach (TileSlot neighbour in Map.getTileSlot4Dir(Match[i]))
            {
                if (IsMatching(Key, neighbour))
                    Join(neighbour);
            }
        }

        return MATCHING_TYPE.M_2_BY_2;
    }
}
