namespace Gildbrook.Contract.League;

public abstract class LeagueMember
{
    public int room_num;

    /// <summary>Tier, from 0.</summary>
    public int league_type;
    public int tr_uid;
    public int league_point;
    public int received;
    public int ranked;
    public int league_type_result;
    public string fb_uid = "";
    public string fb_name = "";
    public int at_level;
    public int end_level;
    public string user_name = "";

    /// <summary>Number of the profile picture, or -1 for none.</summary>
    public int user_pic;
}

public sealed class LeagueRankMemberData : LeagueMember
{
    /// <summary>Tier change that the current place would bring: -1, 0 or 1.</summary>
    public int expected_league_result;
}

public sealed class LeagueRewardListData : LeagueMember
{
    /// <summary>Tier change: -1, 0 or 1.</summary>
    public int league_result;
}
