namespace Gildbrook.Classic.Turns;

/// <summary>Finds the matches that falling blocks make. They cost no move.</summary>
public sealed class ComboChecker : Component, IController
{
    private CascadeSearch _search = null!;

    /// <summary>
    /// Set to true whenever a match is found. The shuffle resets it, to learn whether the new order has made a match.
    /// </summary>
    public bool IsComboForShuffleCheck { get; set; }

    public void LevelStart()
    {
        _search = new CascadeSearch();
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
            slot.AddEventListener(TileSlot.COMBO_CHECK_ON_DROP_ARRIVE, OnBlockArriveDropHandler);
    }

    public void LevelFinish()
    {
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
            slot.RemoveEventListener(TileSlot.COMBO_CHECK_ON_DROP_ARRIVE, OnBlockArriveDropHandler);
    }

    /// <summary>Resolves the matches that the level starts with. Returns true when there was one.</summary>
    public bool ComboCheckOnLevelStart()
    {
        bool hasMatched = false;
        for (int row = GameDefine.CURRENT_MAX_ROW; row >= 0; row--)
        {
            for (int column = 0; column <= GameDefine.CURRENT_MAX_COL; column++)
                hasMatched |= ComboCheck(MapDataManager.Instance.getTileSlot(column, row)!);
        }

        return hasMatched;
    }

    private void OnBlockArriveDropHandler(string type, TileSlot slot) => ComboCheck(slot);

    private bool ComboCheck(TileSlot slot)
    {
        MATCHING_TYPE type = _search.Find(slot);
        // A match that makes a special needs a slot that can hold it. Without one, the match is ignored.
        TileSlot? key = type is MATCHING_TYPE.FAIL or MATCHING_TYPE.DEFAULT ? slot : _search.FindKeySlot();
        if (type == MATCHING_TYPE.FAIL || key is null)
            return false;

        GameManager manager = GameManager.Instance;
        manager.getController<HintController>().StopTimer();
        manager.getController<TurnCompleteController>().IS_TURN_COMPLETE = false;
        IsComboForShuffleCheck = true;
        var data = new SpecialBlockMakeData(key, _search.Match, type, slot.Matching_code, isCombo: true);
        MatchingController.SpreadSplash(_search.Match);
        if (type == MATCHING_TYPE.DEFAULT)
        {
            foreach (TileSlot matched in _search.Match)
                matched.OnMatching();
        }

        MatchingAroundObstacleController.Check(_search.Match);
        manager.executeLogic(LOGIC_SEQUENCE.SPECIAL_BLOCK_MAKE, new ObserverData(data), needDelay: false);
        return true;
    }
}
