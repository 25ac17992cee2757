using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.Home;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>
/// The limited-time rooms, which take turns. While one is open, wins and daily visits earn tickets, and furnished slots
/// earn reward boxes. In a later round of the same room the player continues where they left off.
/// </summary>
internal sealed class PeriodEvent(GameContent content)
{
    private readonly PeriodEventRules _rules = content.Tables.periodEvent;
    private readonly CalendarEvent? _calendar = content.Tables.FindEvent(CalendarEvent.LimitedTimeRoom);

    public void AddTo(CallTable calls) => calls.Add<Net_PeriodReward>(OpenBox);

    /// <summary>Returns the open room, or the last one when none is open.</summary>
    public int FindEpisodeCode(Player player) => _rules.GetEpisodeCode(_calendar?.FindRound(player.Now).Number ?? 0);

    /// <summary>Handles a login. The first one of each day earns tickets.</summary>
    public PeroidEpisodeSpec Visit(Player player)
    {
        DateTimeOffset now = player.Now;
        int code = FindEpisodeCode(player);
        EventRound? running = _calendar?.FindRunning(now);
        EventRound? round = _calendar?.FindRound(now);
        int today = (int)(now - DateTimeOffset.UnixEpoch).TotalDays;
        if (running is not null && player.info.current_game_level >= _rules.unlockLevel && player.lastTicketDay < today)
        {
            player.lastTicketDay = today;
            player.tickets += _rules.ticketsPerDay;
        }

        return new PeroidEpisodeSpec
        {
            remainEnd = running is null ? 0 : player.CountSecondsTo(running.Value.End),
            unlockLevel = _rules.unlockLevel,
            currency = player.tickets,
            rewardStep = player.CountBoxes(code),
            episodeCode = code,
            ticketsPerWin = _rules.ticketsPerWin,
            nextEpisodeCode = round is null ? 0 : _rules.GetEpisodeCode(round.Value.Number + 1),
            nextStart = round is null ? 0 : player.CountSecondsTo(round.Value.NextStart),
        };
    }

    /// <summary>Adds the tickets of a won level. They may be reported after the end of the event.</summary>
    public void AddTickets(Player player, int earned) => player.tickets += Math.Clamp(earned, 0, _rules.ticketsPerWin);

    private Net_ResultBase OpenBox(Player player, Net_PeriodReward request)
    {
        var reply = new Net_ResultBase();
        int code = FindEpisodeCode(player);
        int furnished = player.rooms.Find(room => room.episodeCode == code)?.GetPlacedSlotCount() ?? 0;
        PeriodEpisodeRewardSpec? box = content.FindEpisode(code)?.rewardList.ElementAtOrDefault(player.CountBoxes(code));
        if (box is null || furnished < box.object_count)
            return reply.Refused(Enum_NetErrorCode.IndexError);

        player.AddOpenedBox(code);
        player.Add(box.GetItems());
        return reply;
    }
}
