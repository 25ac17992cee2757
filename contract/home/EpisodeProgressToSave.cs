using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Home;

public class EpisodeProgressToSave() : DataContainerBase("cacheEpisodeProgress.dat")
{
    public EPISODE_TYPE episodeType;

    /// <summary>The room that the player is in.</summary>
    public int currentEpisodeCode;

    /// <summary>The last room that the player may enter.</summary>
    public int lastEpisodeCode;
    public int finalEpisodeCode;

    /// <summary>One entry for each existing room, in order.</summary>
    public List<EpisodeProgressInfo> episodeProgressInfo = [];

    public override bool HasContent => episodeProgressInfo.Count > 0;
}

public enum EPISODE_TYPE
{
    CAREER = 0,
    SPECIAL = 1,
    PERIOD = 2,
}
