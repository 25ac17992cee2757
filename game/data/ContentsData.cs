using Gildbrook.Contract.Events;
using Gildbrook.Contract.League;
using Gildbrook.Game.Data.League;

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
        data.Init();
    }

    public bool IsPartyTimeAvailable() => PartyTimeDataOnLogin is { IsAvailable: true };

    /// <summary>Wins in a row; 0 while no party time runs.</summary>
    public int GetPartyTimeStep() => IsPartyTimeAvailable() ? PartyTimeDataOnLogin!.oneClearStep : 0;

    /// <summary>How long the streak was that the last level has ended. It is told once.</summary>
    public int TakeLostPartyStep()
    {
        if (!IsPartyTimeAvailable())
            return 0;

        int lost = PartyTimeDataOnLogin!.LastStepJustBeforeLoss;
        PartyTimeDataOnLogin.LastStepJustBeforeLoss = 0;
        return lost;
    }

    /// <summary>A level has been won, or lost in any way.</summary>
    public void NotePartyLevel(bool isWon)
    {
        if (!IsPartyTimeAvailable())
            return;

        if (isWon)
            PartyTimeDataOnLogin!.InCreaseStep();
        else
            PartyTimeDataOnLogin!.ClearStep();
    }

    /// <summary>The answer to a level's end. It may be late: the streak is what has been played since.</summary>
    public void UpdatePartyTime(NetPartyTimeDataOnLevelEnd result)
    {
        if (IsPartyTimeAvailable() && !result.available)
            PartyTimeDataOnLogin!.ClearTime();
    }
}
