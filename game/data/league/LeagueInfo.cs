using Gildbrook.Contract.League;

namespace Gildbrook.Game.Data.League;

/// <summary>The league that runs, and where the player stands in it.</summary>
public sealed class LeagueInfo
{
    private const int GraceSeconds = 2;
    private const int DefaultMaxGrade = 4;

    private const string IconClickKey = "League_Icon_Click";
    private const string UpKey = "league_up";
    private const string DownKey = "league_down";
    private const string StayKey = "league_stay";
    private const string StartLevelKey = "LeagueStartLevel";
    private const string MoveKey = "leagueFX";

    private readonly LeagueInfoData _leagueData;
    private DateTimeOffset _leagueEndTime;

    public LeagueInfo(LeagueInfoData data)
    {
        _leagueData = data;
        myLeaguePoint = data.league_point;
        UpdateLeagueRemainTime(data.remain_time);
    }

    public LeagueRankData? leagueRankData { get; set; }

    /// <summary>The place last shown, from 1; 0 before.</summary>
    public int myLank { get; set; }

    /// <summary>From 0; -1 while unknown.</summary>
    public int myLeagueType { get; set; } = -1;

    /// <summary>As last shown.</summary>
    public int myLeaguePoint { get; set; }

    /// <summary>Earned with the last level and not shown yet.</summary>
    public int addedLeaguePoint { get; set; }

    /// <summary>The last level has brought the player into a league.</summary>
    public bool justJoin { get; set; }

    /// <summary>-1, 0 or 1: how the last league has changed the player's tier, until he has seen himself there.</summary>
    public int LastMove
    {
        get => App.Current.Preferences.GetInt(MoveKey);
        set => App.Current.Preferences.SetInt(MoveKey, value);
    }

    public bool IsJoined => _leagueData.joined;

    public bool IsJoinAvailable => _leagueData is { joined: false, join_available: true };

    public bool IsRewardAvailable => _leagueData.reward_available;

    /// <summary>Of the level being played, from 1; 0 before any.</summary>
    public int TryCount { get; private set; }

    /// <summary>What winning the level being played would earn.</summary>
    public int PointsAtStake { get; private set; }

    public int GetLeagueRemainSeconds() => (int)Math.Max((_leagueEndTime - App.Current.Clock.UtcNow).TotalSeconds, 0);

    public int GetLeagueMaxGrade() => _leagueData.league_max_grade == 0 ? DefaultMaxGrade : _leagueData.league_max_grade;

    public void SetLevelStartInfo(int count, int leaguePoint) => (TryCount, PointsAtStake) = (count, leaguePoint);

    /// <summary>Clicks on the lobby's league button since the last result.</summary>
    public int GetLeagueIconClickCount() => App.Current.Preferences.GetInt(IconClickKey);

    public void LeagueIconClickCount() => Raise(IconClickKey);

    public void LeagueIconClickSet() => App.Current.Preferences.SetInt(IconClickKey, 0);

    /// <summary>Leagues that ended with a move up; likewise down and stay.</summary>
    public int GetLeagueUpCount() => App.Current.Preferences.GetInt(UpKey);

    public int GetLeagueDownCount() => App.Current.Preferences.GetInt(DownKey);

    public int GetLeagueStayCount() => App.Current.Preferences.GetInt(StayKey);

    public void SetLeagueUpCount() => Raise(UpKey);

    public void SetLeagueDownCount() => Raise(DownKey);

    public void SetLeagueStayCount() => Raise(StayKey);

    /// <summary>The player's level when he joined.</summary>
    public int GetLeagueStartLevel() => App.Current.Preferences.GetInt(StartLevelKey);

    public void SetLeagueStartLevel() => App.Current.Preferences.SetInt(StartLevelKey, DataManager.MyInfo.GetCurrentGameLevel());

    public void SetRewarded() => _leagueData.reward_available = false;

    public void UpdateLeagueData(LeagueGameEndData result)
    {
        _leagueData.joined = result.joined;
        _leagueData.reward_available = result.reward_available;
        addedLeaguePoint = result.addedLeaguePoint;
        justJoin = result.justJoin;
        UpdateLeagueRemainTime(result.remain_time);
    }

    private static void Raise(string key) => App.Current.Preferences.SetInt(key, App.Current.Preferences.GetInt(key) + 1);

    private void UpdateLeagueRemainTime(int seconds) =>
        _leagueEndTime = App.Current.Clock.UtcNow.AddSeconds(seconds > 0 ? seconds + GraceSeconds : 0);
}
