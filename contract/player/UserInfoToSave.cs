using Gildbrook.Contract.Events;

namespace Gildbrook.Contract.Player;

public class UserInfoToSave() : DataContainerBase("cacheUserInfo.dat")
{
    /// <summary>True when the server created the player at this login.</summary>
    public bool is_new;
    public UserInfo myInfo = new();
    public UserStatisticInfo statisticInfo = new();
    public LifeInfo lifeData = new();

    /// <summary>Tutorials outside of levels that have not been shown yet.</summary>
    public List<Enum_TutorialCode> tutorialProgressList = [];
    public List<Enum_Ingame_TutorialCode> tutorialIngameProgressList = [];
    public SaleSpec ev_saleInfo = new();
    public PeroidEpisodeSpec periodEpisodeInfo = new();

    public override bool HasContent => myInfo.current_game_level > 0;

    /// <summary>
    /// Writes the record without the number of attempts in this session, since each session counts from 0. The running
    /// game, which saves often, keeps its own count.
    /// </summary>
    public override string ToFileText()
    {
        int tries = statisticInfo.level_try_all_count_this_session;
        statisticInfo.level_try_all_count_this_session = 0;
        string text = base.ToFileText();
        statisticInfo.level_try_all_count_this_session = tries;
        return text;
    }
}
