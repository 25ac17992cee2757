using Gildbrook.Contract.Events;

namespace Gildbrook.Contract.Player;

public class UserInfoToSave() : DataContainerBase("cacheUserInfo.dat")
{
    /// <summary>The server made this player with this login.</summary>
    public bool is_new;
    public UserInfo myInfo = new();
    public UserStatisticInfo statisticInfo = new();
    public LifeInfo lifeData = new();

    /// <summary>Tutorials still to show, here and below.</summary>
    public List<Enum_TutorialCode> tutorialProgressList = [];
    public List<Enum_Ingame_TutorialCode> tutorialIngameProgressList = [];
    public SaleSpec ev_saleInfo = new();
    public PeroidEpisodeSpec periodEpisodeInfo = new();

    public override bool HasContent => myInfo.current_game_level > 0;

    public override string ToFileText()
    {
        statisticInfo.level_try_all_count_this_session = 0;
        return base.ToFileText();
    }
}
