namespace Gildbrook.Contract.League;

public abstract class LeagueMember
{
    public int room_num;

    /// <summary>The tier, from 0.</summary>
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

    /// <summary>-1 for none.</summary>
    public int user_pic;
}

public sealed class LeagueRankMemberData : LeagueMember
{
    /// <summary>-1, 0 or 1: the move that the present place would bring.</summary>
    public int expected_league_result;
}

public sealed class LeagueRewardListData : LeagueMember
{
    /// <summary>-1, 0 or 1.</summary>
    public int league_result;
}
