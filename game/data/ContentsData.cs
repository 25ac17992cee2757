using Gildbrook.Contract.League;
using R3;

namespace Gildbrook.Game.Data;

/// <summary>The live events of this run, as the server told them last. Never saved; a new login begins with an empty one.</summary>
public sealed class ContentsData
{
    /// <summary>The seasonal sale has shown itself in this run.</summary>
    public bool IsBlackFridaySessionPopUp { get; set; }

    /// <summary>Event tickets collected since the lobby last showed them; the level's end reports them.</summary>
    public int totalClearPeriod { get; set; }

    /// <summary>Event tickets collected in the level being played.</summary>
    public ReactiveProperty<int> currentCollecTicketCountInLastLevel { get; } = new(0);

    /// <summary>Null until the server has told of one.</summary>
    public LeagueInfo? LeagueInfo { get; private set; }

    public bool IsLeagueOnGoing() =>
        LeagueInfo?.GetLeagueRemainSeconds() > 0 && DataManager.MyInfo.GetCurrentGameLevel() >= GameOptionInfo.league_start_level;

    public LeagueInfo InitLeagueInfo(LeagueInfoData data) => LeagueInfo = new LeagueInfo(data);

    public void UpdateLeagueInfo(LeagueGameEndData result) => LeagueInfo?.UpdateLeagueData(result);
}
