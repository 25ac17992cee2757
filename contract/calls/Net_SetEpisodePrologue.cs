namespace Gildbrook.Contract.Calls;

public sealed class Net_SetEpisodePrologue() : NetEvent(true, Enum_NetMessageType.episode_startend, "/logs/set_prologue")
{
    public int episodeCode;
}
