namespace Gildbrook.Contract.Calls;

/// <summary>Limited-time episodes go to "/episode_period/clear".</summary>
public sealed class Net_EpisodeClear() : NetEvent(true, Enum_NetMessageType.episode_clear, "/episode/clear")
{
    public int episodeCode;
}
