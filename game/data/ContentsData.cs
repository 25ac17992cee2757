using Gildbrook.Contract.Events;
using Gildbrook.Contract.League;
using Gildbrook.Game.Data.League;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Data;

/// <summary>The live events of this run, as the server told them last. Never saved; a new login begins with an empty one.</summary>
public sealed class ContentsData
{
    private const string PartyTimer = "PartyTimeRemainTime";

    /// <summary>The seasonal sale has shown itself in this run.</summary>
    public bool IsBlackFridaySessionPopUp { get; set; }

    /// <summary>Event tickets won since the lobby last showed them coming.</summary>
    public int totalClearPeriod { get; set; }

    public LeagueAppevenData LeagueAppevenData { get; } = new();

    /// <summary>Another record with each answer.</summary>
    public PiggyBankData PiggyBank { get; set; } = new();

    /// <summary>Null until the server has told of it; likewise below.</summary>
    public NetPartyTimeDataOnLogin? PartyTimeDataOnLogin { get; private set; }

    public LeagueInfo? LeagueInfo { get; private set; }

    public bool IsLeagueOnGoing() =>
        LeagueInfo?.GetLeagueRemainSeconds() > 0 && DataManager.MyInfo.GetCurrentGameLevel() >= GameOptionInfo.league_start_level;

    public LeagueInfo InitLeagueInfo(LeagueInfoData data) => LeagueInfo = new LeagueInfo(data);

    public void UpdateLeagueInfo(LeagueGameEndData result) => LeagueInfo?.UpdateLeagueData(result);

    public void InitPartyTime(NetPartyTimeDataOnLogin data)
    {
        PartyTimeDataOnLogin = data;
        if (data.oneClearReainTime > 0)
            TimeManager.Add(PartyTimer, data.oneClearReainTime, interval: 1);
        string meaning = data.code switch
        {
            100 => "Success",
            101 => "Level Fail",
            102 => "Already Cleared Level",
            NetPartyTimeDataOnLogin.NotRunning => "It's not the party time",
            _ => "",
        };
        App.Current.Log.Info($"PartyTime Result : {meaning}");
    }
}
