namespace Gildbrook.Contract.Home;

/// <summary>A room as authored. Pictures stand by name.</summary>
public class EpisodeData
{
    public const int FirstCareerCode = 10011;
    public const int FirstLimitedTimeCode = 20011;

    private const int LastCareerNumber = 2000;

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

    /// <summary>All others are limited-time episodes.</summary>
    public bool IsCareer => episodeNo <= LastCareerNumber;

    public int EpisodeCode => MakeCode(episodeNo, episodeSubNo);

    public static int MakeCode(int number, int subNumber) => (number <= LastCareerNumber ? 10000 : 0) + (number * 10) + subNumber;

    public bool IsOutsideEpisode() => episodeLocationType == 1;
}
