namespace Gildbrook.Classic.Turns;

/// <summary>Finds the matches that falling blocks make. They cost no move.</summary>
public sealed class ComboChecker : Component, IController
{
    private CascadeSearch _search = null!;

    /// <summary>Set with each match found; a deal reads whether it made one.</summary>
    public bool IsComboForShuffleCheck { get; set; }

    public void Init()
    {
    }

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

    /// <summary>Levels may begin with matches. True when there was one.</summary>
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
        if (type == MATCHING_TYPE.FAIL)
            return false;

        GameManager.Instance.getController<HintController>().StopTimer();
        IsComboForShuffleCheck = true;
        string colour = slot.Matching_code;
        TileSlot? key = slot;
        if (type == MATCHING_TYPE.DEFAULT)
        {
            MatchingController.SpreadSplash(_search.Match);
            foreach (TileSlot matched in _search.Match)
                matched.OnMatching();
        }
        else
        {
            key = _search.FindKeySlot();
            if (key is not null)
                MatchingController.SpreadSplash(_search.Match);
        }

        if (key is null)
            type = MATCHING_TYPE.FAIL;
        else
            MatchingAroundObstacleController.Check(_search.Match);
        var data = new SpecialBlockMakeData(key ?? slot, _search.Match, type, colour, isCombo: true);
        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.SPECIAL_BLOCK_MAKE, new ObserverData(data), needDelay: false);
        return true;
    }
}
