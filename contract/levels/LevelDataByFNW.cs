using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Levels;

/// <summary>A level as the game server sends it. The strings are read by <see cref="GameLevelData"/>.</summary>
public sealed class LevelDataByFNW
{
    [ListKey]
    public int gid;
    public int move_cnt;

    /// <summary>0 hard, 1 normal, 2 easy.</summary>
    public int difficulty;

    /// <summary>Bits of the tools allowed: 1 hammer, 2 cross hammer.</summary>
    public int items;

    /// <summary>Bits of the start boosters allowed: 1 rocket, 2 rainbow, 4 boomerangs.</summary>
    public int boosters;
    public int powerup;
    public string drop_data = "";
    public string board_data = "";
    public string clear_condition = "";
    public string system_data = "";
    public string mission_data = "";

    public bool IsHard => difficulty == 0;
}
