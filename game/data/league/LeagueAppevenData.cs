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
}
