namespace Gildbrook.Classic.Turns;

/// <summary>Ends each match: its blocks go, and the board falls in.</summary>
public sealed class SpecialBlockSpawner : Component, IController, IFlowController
{
    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.SPECIAL_BLOCK_MAKE;

    public void Init()
    {
    }

    public void LevelStart()
    {
    }

    public void LevelFinish()
    {
    }

    public void execute(ObserverData data)
    {
        SpecialBlockMakeData match = data.getParams<SpecialBlockMakeData>(0);
        if (match.match_type is not (MATCHING_TYPE.DEFAULT or MATCHING_TYPE.FAIL))
        {
            foreach (TileSlot slot in match.matchingSlots)
                slot.OnMatching();
        }

        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false);
    }
}
