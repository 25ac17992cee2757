using Gildbrook.Contract.Levels;

namespace Gildbrook.Contract.Calls;

public sealed class Net_LevelLoad() : NetEvent(false, Enum_NetMessageType.level_load, "/game/get_game_data")
{
    public int gid;
}

public sealed class Net_LevelLoadResult : Net_ResultBase
{
    public LevelDataByFNW data = new();
}
