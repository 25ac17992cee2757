namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>Carries out a match: pops its blocks, or merges them into a special.</summary>
public static class MatchUtil
{
    private static readonly AppState<int> _autoMatchCount = new(() => 0);

    /// <param name="isuserswap">True when the player's swap made the match, false for matches of a cascade.</param>
    public static void HandleMatch(MatchInfo match, bool isuserswap)
    {
        if (!isuserswap)
            GameState.Instance.CurrentCombo++;
        match.PreCheckCarpet();
        _autoMatchCount.Value++;
        GameSoundManager.PlayCascade(_autoMatchCount.Value);
        E_Blocktype made = SpecialOf(match);
        if (made == E_Blocktype.NONE || !match.TrySwitchOrigin() || GameBoardManager.Instance.AllocBlock(made, null) is not { } special)
            PopMatches(match);
        else
            MergeInto(match, special);
    }

    /// <summary>Starts the scale of sounds again for the next cascade.</summary>
    public static void ResetAutoMatchCount() => _autoMatchCount.Value = 0;

    private static E_Blocktype SpecialOf(MatchInfo match) => match.GetMatchResultType() switch
    {
        E_MATCHTYPE.NORMAL_WILD => E_Blocktype.RAINBOW,
        E_MATCHTYPE.NORMAL_BOMB => E_Blocktype.BOMB,
        E_MATCHTYPE.NORMAL_LINE => match.rowMatch >= 4 ? E_Blocktype.VERTICAL : E_Blocktype.HORIZONTAL,
        E_MATCHTYPE.NROMAL_PLANE => E_Blocktype.BOOMERANG,
        _ => E_Blocktype.NONE,
    };

    private static void MergeInto(MatchInfo match, BlockBase special)
    {
        MergeAll(match.rowBucket, match);
        MergeAll(match.colBucket, match);
        // When the special comes from a longer line, the other cells of a square stay.
        if (special.type == E_Blocktype.BOOMERANG)
            MergeAll(match.squareBucket, match);
        PlaceNewBlock(match.matchOrigin, special, match.IsCarpet);
    }

    private static void MergeAll(List<BoardCell> cells, MatchInfo match)
    {
        foreach (BoardCell cell in cells)
        {
            cell.block?.SetMerging(match.matchOrigin);
            cell.tile?.PlayGlow();
            if (match.IsCarpet)
                cell.LayCarpet();
        }
    }

    private static void PlaceNewBlock(BoardCell target, BlockBase special, bool iscarpet)
    {
        target.block?.SetPreProcessForMergingOrigin();
        target.Replace(special);
        target.tile!.PlayGlow();
        if (iscarpet)
            target.tile.SetCarpet();
        special.SetInvincible();
        GameEffectManager.Instance.AddSpecialBlockMergeEffect(target.displayX, target.displayY);
    }

    private static void PopMatches(MatchInfo match)
    {
        foreach (BoardCell cell in (List<BoardCell>)[.. match.rowBucket, .. match.colBucket, .. match.squareBucket, match.matchOrigin])
        {
            cell.block?.SetPop(affectnear: true, byskill: false);
            if (match.IsCarpet)
                cell.LayCarpet();
        }

        GameSoundManager.PlaySFX(E_SoundType.BLOCK_MATCH_THREE);
    }
}
