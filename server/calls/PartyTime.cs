using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Events;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>Counts wins in a row while a party time runs. The game tells of no lost level: it was lost when another one starts.</summary>
internal sealed class PartyTime(GameContent content)
{
    private readonly CalendarEvent? _calendar = content.Tables.FindEvent(CalendarEvent.PartyTime);

    public void AddTo(CallTable calls) =>
        calls.Add<Net_PartyTime>((player, _) => new NetPartyTimeResultDataOnLogin { data = Show(player) });

    public void StartLevel(Player player)
    {
        if (FindStreak(player) is not { } streak)
            return;

        streak.EndLevel();
        streak.lost = 0;
        streak.isInLevel = true;
    }

    public NetPartyTimeResultDataOnLevelEnd EndLevel(Player player, bool isWon)
    {
        if (FindStreak(player) is not { } streak)
            return new NetPartyTimeResultDataOnLevelEnd { code = NetPartyTimeDataOnLogin.NotRunning };

        if (isWon)
            streak.Win();
        else
            streak.EndLevel();
        int code = isWon ? NetPartyTimeDataOnLogin.Success : NetPartyTimeDataOnLogin.LevelFail;
        return new NetPartyTimeResultDataOnLevelEnd
        {
            result = true,
            code = code,
            data = { code = code, available = true, step = streak.wins, oneClearReainTime = CountSecondsLeft(player) },
        };
    }

    private NetPartyTimeDataOnLogin Show(Player player)
    {
        if (FindStreak(player) is not { } streak)
            return new NetPartyTimeDataOnLogin { code = NetPartyTimeDataOnLogin.NotRunning };

        streak.EndLevel();
        return new NetPartyTimeDataOnLogin
        {
            code = NetPartyTimeDataOnLogin.Success,
            oneClearStep = streak.wins,
            oneClearReainTime = CountSecondsLeft(player),
            LastStepJustBeforeLoss = streak.lost,
        };
    }

    private int CountSecondsLeft(Player player) => (int)(_calendar!.FindRound(player.Now).End - player.Now).TotalSeconds;

    /// <summary>Null while no party time runs. Each one begins anew.</summary>
    private PartyStreak? FindStreak(Player player)
    {
        if (_calendar?.FindRunning(player.Now) is not { } round)
            return null;

        if (player.party.round != round.Number)
            player.party = new PartyStreak { round = round.Number };
        return player.party;
    }
}
