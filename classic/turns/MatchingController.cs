using Gildbrook.Game.Framework.Events;

namespace Gildbrook.Classic.Turns;

/// <summary>
/// Resolves a swap. It combines two pieces or makes matches at the two slots. A swap that does neither is undone and
/// costs no move.
/// </summary>
public sealed class MatchingController : Component, IController, IFlowController
{
    private SwapSearch _search = null!;

    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.MATCHING;

    public void LevelStart() => _search = new SwapSearch();

    public void execute(ObserverData data)
    {
        TileSlot first = data.getParams<TileSlot>(0);
        TileSlot second = data.getParams<TileSlot>(1);
        IngameDataStorage store = IngameDataStorage.Instance;
        if (IsMixBlockEnable(second.getBlock()!, first.getBlock()!))
        {
            store.DecreaseMoveCount();
            GameManager.Instance.executeLogic(
                LOGIC_SEQUENCE.MIX_BLOCK_MAKE, new ObserverData(second.getBlock()!, first.getBlock()!), needDelay: false);
            return;
        }

        // A swap can make two matches.
        bool hasMatched = MakeMatch(first);
        hasMatched |= MakeMatch(second);
        if (!hasMatched)
        {
            GameManager.Instance.getController<InputController>().OnMatchingFail(first, second);
            return;
        }

        if (store.IsBringDownMode)
            LandFlamingo(first, second);
        store.SaveBigqueryData(BIGQUERY_ACTION.MATCH);
        store.DecreaseMoveCount();
    }

    /// <summary>Whether two swapped pieces are combined: two specials, or a UFO and a block that has a colour.</summary>
    public static bool IsMixBlockEnable(Block selected, Block other)
    {
        if (selected.BlockCover is not null || other.BlockCover is not null)
            return false;
        if (selected is SpecialBlock && other is SpecialBlock)
            return true;
        return (selected.code == GameDefine.UFO && other.IsMatchingBlock) || (other.code == GameDefine.UFO && selected.IsMatchingBlock);
    }

    /// <summary>
    /// Lets a new flamingo fall into the column of one of the slots, chosen at random. Does nothing when the level
    /// needs no more flamingos.
    /// </summary>
    public static void NotifyCreateFlamingo(IReadOnlyList<TileSlot> slots)
    {
        TurnCompleteController turns = GameManager.Instance.getController<TurnCompleteController>();
        if (turns.LEFT_FLAMINGO_COUNT <= 0)
            return;

        turns.LEFT_FLAMINGO_COUNT--;
        SignalManager<int>.Notify(BlockSpawner.SIGNAL_START_CREATE_FLAMINGO, slots[App.Current.RulesRandom.Next(slots.Count)].col);
    }

    /// <summary>Paints all cells of a match if one of them is painted.</summary>
    internal static void SpreadSplash(IReadOnlyList<TileSlot> match)
    {
        if (!IngameDataStorage.Instance.IsSpashMode || !match.Any(static slot => slot.ConnectedTile?.code == GameDefine.TILE_SPLASH_CODE))
            return;

        foreach (TileSlot slot in match)
            slot.AddSplashTile();
    }

    /// <summary>Collects a flamingo that was swapped onto water.</summary>
    private static void LandFlamingo(TileSlot first, TileSlot second)
    {
        if (first.getBlock() is { code: GameDefine.BLOCK_FLAMINGO } flamingo)
            flamingo.DoDropEndPerform();
        else if (second.getBlock() is { code: GameDefine.BLOCK_FLAMINGO } other)
            other.DoDropEndPerform();
    }

    /// <summary>Resolves the match at a slot. Returns false when there is none.</summary>
    private bool MakeMatch(TileSlot slot)
    {
        MATCHING_TYPE type = _search.Find(slot);
        if (type == MATCHING_TYPE.FAIL)
            return false;

        SpreadSplash(_search.Match);
        var data = new SpecialBlockMakeData(slot, _search.Match, type, slot.Matching_code, isCombo: false);
        if (type == MATCHING_TYPE.DEFAULT)
        {
            foreach (TileSlot matched in _search.Match)
                matched.OnMatching();
        }

        NotifyCreateFlamingo(_search.Match);
        MatchingAroundObstacleController.Check(_search.Match);
        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.SPECIAL_BLOCK_MAKE, new ObserverData(data), needDelay: false);
        return true;
    }
}
