using Gildbrook.Contract.Events;
using Gildbrook.Contract.League;

namespace Gildbrook.Game.Data;

/// <summary>The live events of this run, as the server told them last. Never saved; a new login begins with an empty one.</summary>
public sealed class ContentsData
{
    /// <summary>The seasonal sale has shown itself in this run.</summary>
    public bool IsBlackFridaySessionPopUp { get; set; }

    /// <summary>Event tickets won since the lobby last showed them coming.</summary>
    public int totalClearPeriod { get; set; }

    public LeagueAppevenData LeagueAppevenData { get; } = new();

    /// <summary>Another record with each answer.</summary>
    public PiggyBankData PiggyBank { get; set; } = new();

    /// <summary>Null until the server has told of one.</summary>
    public LeagueInfo? LeagueInfo { get; private set; }

    public bool IsLeagueOnGoing() =>
        LeagueInfo?.GetLeagueRemainSeconds() > 0 && DataManager.MyInfo.GetCurrentGameLevel() >= GameOptionInfo.league_start_level;

    public LeagueInfo InitLeagueInfo(LeagueInfoData data) => LeagueInfo = new LeagueInfo(data);

    public void UpdateLeagueInfo(LeagueGameEndData result) => LeagueInfo?.UpdateLeagueData(result);
}
