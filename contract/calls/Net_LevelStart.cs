namespace Gildbrook.Contract.Calls;

/// <summary>Reports the start of a level. Each start booster is 1 when it is taken from the player's stock.</summary>
public sealed class Net_LevelStart() : NetEvent(true, Enum_NetMessageType.game_play_start, "/game/start")
{
    public int gid;
    public int special_ball_1;
    public int special_ball_2;
    public int special_ball_3;

    /// <summary>1 when an ad gave three more moves.</summary>
    public int special_ball_move3;
}

public sealed class NetLevelStartResult : Net_ResultBase
{
    public Data data = new();

    public sealed class Data
    {
        /// <summary>Stock of the items 6 to 8.</summary>
        public int[] remainItems = [];

        /// <summary>Number of this attempt, from 1.</summary>
        public int game_try_count;

        /// <summary>League points that a win would earn.</summary>
        public int addLeaguePoint;
    }
}
