using Gildbrook.Contract.Content;
using Gildbrook.Contract.League;
using Gildbrook.Contract.Player;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>A member of a group, with the tier change that the current place would bring.</summary>
internal readonly record struct RankedMember(int Id, string Name, int Picture, int Points, int Move);

/// <summary>
/// A league group of the player and simulated rivals. Nothing about the rivals is stored. Their names and points are
/// computed from the player's seat, so they are the same for each request.
/// </summary>
internal sealed class LeagueRoom(GameContent content, Player player, LeagueSeat seat, DateTimeOffset end)
{
    /// <summary>Rivals have short ids. Those of players have more digits.</summary>
    private const int FirstRivalId = 1001;

    /// <summary>
    /// Rivals have at least this share of their final points when the player joins. The group then looks active, and
    /// the player has somebody to overtake. The final result is the same.
    /// </summary>
    private const float MinHeadStart = 0.05f;

    /// <summary>Rivals have at most this share of their final points when the player joins.</summary>
    private const float MaxHeadStart = 0.3f;

    /// <summary>All points are multiples of this.</summary>
    private const int PointStep = 10;

    /// <summary>
    /// Returns the members from first to last place. Rivals with the player's points are ranked below the player.
    /// </summary>
    public List<RankedMember> Rank(DateTimeOffset time)
    {
        List<RankedMember> members =
        [
            new RankedMember(player.Id, player.info.user_name, player.info.user_pic, seat.points, 0),
            .. MakeRivals(time),
        ];
        members = [.. members.OrderByDescending(static member => member.Points)];
        for (int place = 0; place < members.Count; place++)
            members[place] = members[place] with { Move = FindMove(place, members.Count) };
        return members;
    }

    private IEnumerable<RankedMember> MakeRivals(DateTimeOffset time)
    {
        DateTimeOffset joined = DateTimeOffset.FromUnixTimeSeconds(seat.joinedAt);
        double days = Math.Max((end - joined).TotalDays, 0);
        double passed = days == 0 ? 1 : Math.Clamp((time - joined).TotalDays / days, 0, 1);
        RivalPace pace = content.Tables.league.rivalPointsADay.Find(row => row.league_type == seat.tier) ?? new RivalPace();
        var chance = new Random(player.Id ^ (seat.round * 7919));
        string[] names = [.. content.Tables.rivalNames];
        chance.Shuffle(names);
        for (int i = 0; i < content.Tables.league.members - 1; i++)
        {
            double final = days * (pace.least + (chance.NextDouble() * (pace.most - pace.least)));
            double headStart = MinHeadStart + (chance.NextDouble() * (MaxHeadStart - MinHeadStart));
            int points = (int)(final * (headStart + ((1 - headStart) * passed))) / PointStep * PointStep;
            yield return new RankedMember(
                FirstRivalId + i,
                names.ElementAtOrDefault(i) ?? "",
                chance.Next(UserInfo.PictureCount),
                points,
                0);
        }
    }

    private int FindMove(int place, int count)
    {
        LeagueRules rules = content.Tables.league;
        if (place < rules.rise)
            return seat.tier < rules.league_max_grade - 1 ? 1 : 0;
        return place >= count - rules.fall && seat.tier > 0 ? -1 : 0;
    }
}
