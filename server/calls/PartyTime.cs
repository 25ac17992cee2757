using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Events;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>
/// Counts consecutive wins during a party time. The game doesn't report every lost level, so a level without a result
/// counts as lost when the next one starts.
/// </summary>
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

    private int CountSecondsLeft(Player player) => player.CountSecondsTo(_calendar!.FindRound(player.Now).End);

    /// <summary>Returns null when there is no party time. Each party time starts with a new streak.</summary>
    private PartyStreak? FindStreak(Player player)
    {
        if (_calendar?.FindRunning(player.Now) is not { } round)
            return null;

        if (!round.Is(player.party.round))
            player.party = new PartyStreak { round = round.Id };
        return player.party;
    }
}
