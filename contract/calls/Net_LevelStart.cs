namespace Gildbrook.Contract.Calls;

/// <summary>The start boosters are 1 when taken from the player's stock.</summary>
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
        /// <summary>Counts of the items 6 to 8.</summary>
        public int[] remainItems = [];

        /// <summary>From 1 for the first try.</summary>
        public int game_try_count;

        /// <summary>The league points that a win would earn.</summary>
        public int addLeaguePoint;
    }
}
