namespace Gildbrook.Contract.Calls;

public sealed class Net_EpisodeClear() : NetEvent(true, Enum_NetMessageType.episode_clear, CareerPath)
{
    public const string CareerPath = "/episode/clear";
    public const string LimitedTimePath = "/episode_period/clear";

    public int episodeCode;
}
