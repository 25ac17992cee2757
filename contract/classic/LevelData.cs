namespace Gildbrook.Contract.Classic;

/// <summary>
/// A level of the classic board, as returned by the level query. <see cref="LevelLayout"/> and
/// <see cref="LevelTables"/> parse its strings.
/// </summary>
public sealed class LevelData
{
    public int gid;
    public string tile = "";
    public string tile_cover_data = "";
    public string block_data = "";
    public string block_cover_data = "";
    public string drop_block_data = "";
    public string drop_rate = "";
    public string goal_data = "";
    public string block_generator_data = "";
    public string general_generator = "";
    public int bringdown_max_count;

    /// <summary>One of the modes in <see cref="GameDefine"/>.</summary>
    public int game_mode;
    public int star_point_1;
    public int star_point_2;
    public int star_point_3;
    public int move;
    public int moves_crystal;

    /// <summary>Seconds from the start of the program to the start of the level.</summary>
    public float startTimeStamp;

    /// <summary>0 hard, 1 normal, 2 easy.</summary>
    public int difficulty;
    public string last_update_date = "";
    public bool isHardLevel;
}
