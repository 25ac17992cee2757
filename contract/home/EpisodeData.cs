namespace Gildbrook.Contract.Home;

/// <summary>A room as authored. Pictures stand by name.</summary>
public class EpisodeData
{
    public int episodeNo;
    public int episodeSubNo;
    public List<DecorationItemSlot> listDecorationSlots = [];

    /// <summary>1 is outdoors.</summary>
    public int episodeLocationType;
    public string spriteMainBG = "";
    public string ingameBG = "";
    public CutsceneDataContainer cutscenePrologue = new();
    public CutsceneDataContainer cutsceneEpilogue = new();

    /// <summary>The reward boxes of a limited-time episode.</summary>
    public List<PeriodEpisodeRewardSpec> rewardList = [];

    /// <summary>Numbers above 2000 are limited-time episodes.</summary>
    public bool IsCareer => episodeNo <= 2000;

    public int EpisodeCode => (IsCareer ? 10000 : 0) + episodeNo * 10 + episodeSubNo;

    public bool IsOutsideEpisode() => episodeLocationType == 1;
}
