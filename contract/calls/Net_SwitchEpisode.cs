namespace Gildbrook.Contract.Calls;

public sealed class Net_SwitchEpisode() : NetEvent(false, Enum_NetMessageType.switch_episode, CareerPath)
{
    public const string CareerPath = "/episode/move";
    public const string LimitedTimePath = "/episode_special/move";

    public int episodeCode;
}
