using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.League;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>
/// The league. Won levels earn points in a group of rivals. At the end, the best are rewarded, and many members change
/// to a higher or lower tier. A reward is stored in the call that reports it, so it is paid exactly once even if the
/// reply is lost.
/// </summary>
internal sealed class League(GameContent content)
{
    private const int PlacesWithReward = 10;

    /// <summary>The last place with its own row in the table. Lower places use the same row.</summary>
    private const int LastRewardRow = 4;

    private readonly CalendarEvent? _calendar = content.Tables.FindEvent(CalendarEvent.League);

    public void AddTo(CallTable calls)
    {
        calls.Add<Net_League_Info>((player, _) => new Net_LeagueInfo { data = Describe(player) });
        calls.Add<Net_League_Rank>((player, _) => new Net_LeagueRank { data = Rank(player) });
        calls.Add<Net_League_Reward>((player, _) => new Net_LeagueReward { data = Reward(player) });
    }

    /// <param name="tries">Number of the attempt, from 1.</param>
    public int FindPoints(int tries)
    {
        int[] points = content.Tables.league.pointsByTry;
        return points.Length == 0 ? 0 : points[Math.Clamp(tries, 1, points.Length) - 1];
    }

    /// <summary>Adds the points of a won level. The player's first win assigns them to a group.</summary>
    public LeagueGameEndData Score(Player player, int level, int tries)
    {
        if (level < LeagueRules.FirstLevel)
            return new LeagueGameEndData();

        LeagueSeat? seat = FindSeat(player);
        bool isNew = seat is null;
        if (seat is null)
        {
            if (_calendar?.FindRunning(player.Now) is not { } round)
                return new LeagueGameEndData();

            seat = new LeagueSeat
            {
                round = round.Number,
                tier = LimitTier(player.leagues.Count > 0 ? FindNextTier(player, player.leagues[^1]) : player.leagueTier),
                joinedAt = player.Now.ToUnixTimeSeconds(),
                endsAt = round.End.ToUnixTimeSeconds(),
            };
            player.leagues.Add(seat);
        }

        int points = FindPoints(tries);
        seat.points += points;
        return new LeagueGameEndData
        {
            reward_available = player.leagues.Count > 1,
            remain_time = player.CountSecondsTo(GetEnd(seat)),
            addedLeaguePoint = points,
            justJoin = isNew,
            joined = true,
        };
    }

    private LeagueInfoData Describe(Player player)
    {
        LeagueSeat? seat = FindSeat(player);
        DateTimeOffset? end = seat is null ? _calendar?.FindRunning(player.Now)?.End : GetEnd(seat);
        return new LeagueInfoData
        {
            join_available = end is not null && seat is null,
            reward_available = player.leagues.Count > (seat is null ? 0 : 1),
            league_point = seat?.points ?? 0,
            remain_time = end is { } time ? player.CountSecondsTo(time) : 0,
            league_max_grade = content.Tables.league.league_max_grade,
            next_league_remain_time = _calendar is null ? 0 : player.CountSecondsTo(_calendar.FindRound(player.Now).NextStart),
            joined = seat is not null,
        };
    }

    private LeagueRankData Rank(Player player)
    {
        if (FindSeat(player) is not { } seat)
            return new LeagueRankData();

        return new LeagueRankData
        {
            success = true,
            rewardInfo = FindRewards(seat.tier),
            rankInfo = [.. new LeagueRoom(content, player, seat, GetEnd(seat)).Rank(player.Now)
                .Select(member => Fill(new LeagueRankMemberData { expected_league_result = member.Move }, member, seat))],
        };
    }

    private LeagueRewardData Reward(Player player)
    {
        if (player.leagues.Find(seat => GetEnd(seat) <= player.Now) is not { } finished)
            return new LeagueRewardData();

        List<RankedMember> members = RankFinished(player, finished);
        int place = members.FindIndex(member => member.Id == player.Id);
        LeagueRewardInfo[] rewards = FindRewards(finished.tier);
        LeagueRewardInfo own = rewards.ElementAtOrDefault(place) ?? new LeagueRewardInfo();
        player.Add(own.GetItems());
        player.leagueTier = finished.tier + members[place].Move;
        player.leagues.Remove(finished);
        return new LeagueRewardData
        {
            success = true,
            result_raise = members[place].Move,
            myRewardInfo = own,
            rewardInfo = rewards,
            rankInfo = [.. members.Select(member => Fill(new LeagueRewardListData { league_result = member.Move }, member, finished))],
        };
    }

    private List<RankedMember> RankFinished(Player player, LeagueSeat seat) =>
        new LeagueRoom(content, player, seat, GetEnd(seat)).Rank(GetEnd(seat));

    private int FindNextTier(Player player, LeagueSeat seat) =>
        seat.tier + RankFinished(player, seat).Find(member => member.Id == player.Id).Move;

    /// <summary>Returns the tier, or the highest one when newer content has fewer of them.</summary>
    private int LimitTier(int tier) => Math.Min(tier, Math.Max(content.Tables.league.league_max_grade - 1, 0));

    /// <summary>Returns the player's place in the running league, or null when they haven't joined one.</summary>
    private LeagueSeat? FindSeat(Player player) => player.leagues.Find(seat => GetEnd(seat) > player.Now);

    /// <summary>Returns the end that was announced when the player joined. Older versions of the server didn't store it.</summary>
    private DateTimeOffset GetEnd(LeagueSeat seat) => seat.endsAt == 0 && _calendar is not null
        ? _calendar.FindRound(DateTimeOffset.FromUnixTimeSeconds(seat.joinedAt)).End
        : DateTimeOffset.FromUnixTimeSeconds(seat.endsAt);

    private LeagueRewardInfo[] FindRewards(int tier) =>
    [
        .. Enumerable.Range(1, PlacesWithReward)
            .Select(
                place => content.Tables.leagueRewards.Find(
                    row => row.league_type == LimitTier(tier) && row.rank == Math.Min(place, LastRewardRow)))
            .OfType<LeagueRewardInfo>(),
    ];

    private static T Fill<T>(T row, RankedMember member, LeagueSeat seat)
        where T : LeagueMember
    {
        row.league_type = seat.tier;
        row.tr_uid = member.Id;
        row.league_point = member.Points;
        row.user_name = member.Name;
        row.user_pic = member.Picture;
        return row;
    }
}
