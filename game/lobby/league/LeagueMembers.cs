using Gildbrook.Contract.League;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Lobby.League;

internal static class LeagueMembers
{
    extension(LeagueMember member)
    {
        public bool IsPlayer => $"{member.tr_uid}" == DataManager.GetTRUID();
    }
}
