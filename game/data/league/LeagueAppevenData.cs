using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Data.League;

/// <summary>How the level being played was helped along; the league's events tell it.</summary>
public sealed class LeagueAppevenData
{
    /// <summary>The ranking has still to tell that the player has joined.</summary>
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
