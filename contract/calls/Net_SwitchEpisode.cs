namespace Gildbrook.Contract.Calls;

/// <summary>Limited-time episodes go to "/episode_special/move".</summary>
public sealed class Net_SwitchEpisode() : NetEvent(false, Enum_NetMessageType.switch_episode, "/episode/move")
{
    public int episodeCode;
}
