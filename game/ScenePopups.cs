using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Story;
using Gildbrook.Game.Ingame.Popups;
using Gildbrook.Game.Ingame.Start;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Lobby.League;
using Gildbrook.Game.Lobby.Lives;
using Gildbrook.Game.Lobby.PiggyBank;
using Gildbrook.Game.Lobby.Popups;
using Gildbrook.Game.Lobby.Promotion;
using Gildbrook.Game.Lobby.Sale;
using Gildbrook.Game.Lobby.Shop;
using Gildbrook.Game.Services;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game;

/// <summary>The popups that title and lobby share.</summary>
public static class ScenePopups
{
    public static Canvas Make() => PopupCanvas.Make(static shade => new PopupLibrary(shade)
    {
        OptionPopup = new PopupTemplate("OptionPopup", OptionPopup.Build),
        ExitPopup = new PopupTemplate("ExitPopup", ExitPopup.Build),
        ErrorPopup = new PopupTemplate("ErrorPopup", ErrorPopup.Build),
        LevelStartPopup = new PopupTemplate("LevelStartPopup", LevelStartPopup.Build),
        PopUpRandomLevelStart = new PopupTemplate("PopUpRandomLevelStart", LevelStartPopup.BuildRandom),
        PopUpBoosterShop = new PopupTemplate("PopUpBoosterShop", static () => ItemBundlePopup.Build("PopUpBoosterShop")),
        PopUpIngameItemRewardAD = new PopupTemplate("PopUpIngameItemRewardAD", PopUpIngameItemRewardAD.Build),
        PopUpConnectionLost = new PopupTemplate("PopUpConnectionLost", NoticePopup.BuildConnectionLost),
        ForceUpdatePopup = new PopupTemplate("ForceUpdatePopup", ForceUpdatePopup.Build),
        EpisodeRewardPopup = new PopupTemplate("EpisodeRewardPopup", EpisodeRewardPopup.Build),
        PopUpPartyTime = new PopupTemplate("PopUpPartyTime", PopUpPartyTimeGuide.Build),
        PopUpEpisodehare = new PopupTemplate("PopUpEpisodehare", PopUpEpisodeShare.Build),
        CrossPromotionPopup = new PopupTemplate("CrossPromotionPopup", OM_CrossPromotionPopup.Build),
        ReviewPopup = new PopupTemplate("ReviewPopup", ReviewPopup.Build),
        PopUpMaxLevelAlert = new PopupTemplate("PopUpMaxLevelAlert", PopUpMaxLevelAlert.Build),
        BonusLifePopup = new PopupTemplate("BonusLifePopup", BonusLifePopup.Build),
        BuyLifePopup = new PopupTemplate("BuyLifePopup", BuyLifePopup.Build),
        PopUpJewelStore = new PopupTemplate("PopUpJewelStore", PopUpProductStore.Build),
        PopUpStaterPack = new PopupTemplate("PopUpStaterPack", OfferPopup.BuildStarterPack),
        PopUpBlackFriday = new PopupTemplate("PopUpBlackFriday", OfferPopup.BuildSeasonPack),
        PopupSale = new PopupTemplate("PopupSale", PopupSale.Build),
        PopupSpecialOffer = new PopupTemplate("PopupSpecialOffer", PopupSpecialOffer.Build),
        PopUpPiggyBank = new PopupTemplate("PopUpPiggyBank", PopUpPiggyBank.Build),
        PopupRewardADWait = new PopupTemplate("PopupRewardADWait", PopupRewardADWait.Build),
        PopUpLeagueInfo = new PopupTemplate("PopUpLeagueInfo", PopupLeagueInfo.Build),
        PopUpLeagueRank = new PopupTemplate("PopUpLeagueRank", PopupLeagueRanking.Build),
        PopUpLeagueReward = new PopupTemplate("PopUpLeagueReward", PopupLeagueReward.Build),
        PopUpLeagueRewardFX = new PopupTemplate("PopUpLeagueRewardFX", LeagueRewardFx.Build),
        PopUpLeagueTier = new PopupTemplate("PopUpLeagueTier", PopupLeagueTierInfo.Build),
        PopUpLeagueHelp = new PopupTemplate("PopUpLeagueHelp", PopupLeagueHelp.Build),
        PopUpProfile = new PopupTemplate("PopUpProfile", PopupLeagueProfile.Build),
        SpecialEpisodeInfoPopup = new PopupTemplate("SpecialEpisodeInfoPopup", SpecialEpisodeInfoPopup.Build),
        PopUpNewEpisodeAlert = new PopupTemplate("PopUpNewEpisodeAlert", PopUpNewEpisodeAlert.Build),
    });
}
