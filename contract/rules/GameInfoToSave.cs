using Gildbrook.Contract.Player;
using Gildbrook.Contract.Shop;

namespace Gildbrook.Contract.Rules;

/// <summary>The server's settings for all players, and the sound switches of this device.</summary>
public class GameInfoToSave() : DataContainerBase("cacheGameInfo.dat")
{
    public LocalGameOption localOption = new();
    public List<OptionInfo> optionList = [];
    public ShopInfo shopInfo = new();
    public List<ItemInfoDesc> itemInfoDesc = [];
    public GameResultCalcTable gameResultCalcTable = new();
    public List<TutorialIngameData> tutorialIngameList = [];
    public List<DynamicBalancingData> gameMoveFail = [];
    public List<DynamicBalancingData> gameMoveSuccess = [];
    public List<ADSpec> adList = [];
    public int bundleVer;

    public override bool HasContent => optionList.Count > 0;

    /// <summary>0 when the option is missing or not a number.</summary>
    public int GetOption(int oid) => optionList.Find(option => option.oid == oid)?.Number ?? 0;
}
