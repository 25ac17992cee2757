namespace Gildbrook.Contract.Home;

/// <summary>A room as authored. Pictures are given by name.</summary>
public class EpisodeData
{
    public const int FirstCareerCode = 10011;
    public const int FirstLimitedTimeCode = 20011;

    private const int LastCareerNumber = 2000;

    public int episodeNo;
    public int episodeSubNo;
    public List<DecorationItemSlot> listDecorationSlots = [];

    /// <summary>1 for an outdoor room.</summary>
    public int episodeLocationType;
    public string spriteMainBG = "";

    /// <summary>Name of the blueprint's picture. The asset build draws it.</summary>
    public string blutprintImg = "plan";
    public string ingameBG = "";
    public CutsceneDataContainer cutscenePrologue = new();
    public CutsceneDataContainer cutsceneEpilogue = new();

    /// <summary>Reward boxes of a limited-time room.</summary>
    public List<PeriodEpisodeRewardSpec> rewardList = [];

    /// <summary>True for a career room, false for a limited-time room.</summary>
    public bool IsCareer => episodeNo <= LastCareerNumber;

    public int EpisodeCode => MakeCode(episodeNo, episodeSubNo);

    public static int MakeCode(int number, int subNumber) => (number <= LastCareerNumber ? 10000 : 0) + (number * 10) + subNumber;

    public bool IsOutsideEpisode() => episodeLocationType == 1;
}
