using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Data.League;

/// <summary>Aids used in the current level, reported in the league's analytics events.</summary>
public sealed class LeagueAppevenData
{
    /// <summary>True when the event for joining a league has not been sent yet.</summary>
    public bool isJoinAppevent;
    public string levelStartItemStr = "";
    public string InGameItemStr = "";
    public int inGameItem1Count;
    public int inGameItem2Count;
    public int inGameItem3Count;
    public int inGameItem4Count;
    public int continueCount;

    public void BeginLevel(IEnumerable<BOOSTER_IID> boosters)
    {
        levelStartItemStr = string.Concat(boosters.Select(static booster => $"{booster}+1"));
        (inGameItem1Count, inGameItem2Count, inGameItem3Count, inGameItem4Count, continueCount) = (0, 0, 0, 0, 0);
    }

    public void CountItem(Enum_ItemIID item)
    {
        switch (item)
        {
            case Enum_ItemIID.Hammer:
                inGameItem1Count++;
                break;
            case Enum_ItemIID.Rocket_V:
                inGameItem2Count++;
                break;
            case Enum_ItemIID.Rocket_H:
                inGameItem3Count++;
                break;
            case Enum_ItemIID.Bomb:
                inGameItem4Count++;
                break;
        }
    }
}
