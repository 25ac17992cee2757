using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Home;

public class SpecialEpisodeProgressToSave() : DataContainerBase("cacheSpecialEpisodeProgress.dat")
{
    public int currentEpisodeCode;
    public int lastEpisodeCode;
    public int finalEpisodeCode;
    public List<EpisodeProgressInfo> episodeProgressInfo = [];
    public List<PeriodEpisodeRewardSpec> rewardList = [];

    public override bool HasContent => episodeProgressInfo.Count > 0;
}
