using Gildbrook.Contract.Levels;

namespace Gildbrook.Contract.Calls;

/// <summary>Requests a range of levels, including both ends.</summary>
public sealed class Net_LoadNewLevels() : NetEvent(false, Enum_NetMessageType.load_new_levels, "/game/get_new_game_data")
{
    public int from_level;
    public int to_level;
    public int game_level_version;
}

public sealed class Net_LoadNewLevelsResult : Net_ResultBase
{
    public int game_level_version;
    public LevelDataByFNW[] data = [];
}
