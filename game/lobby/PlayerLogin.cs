using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Delivery;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Framework.Timing;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Lobby.Sale;
using Gildbrook.Game.Lobby.Shop;
using Gildbrook.Game.Services.Social;

namespace Gildbrook.Game.Lobby;

/// <summary>Asks the server who plays, and takes up all that comes with the answer: rules, offers, events and rooms.</summary>
public static class PlayerLogin
{
    /// <summary>The server can be asked, and has heard of all that the player has done.</summary>
    public static bool CanRenew => DataManager.Instance.IsOutdated && !GlobalFunctions.IsOffline && !NetworkClient.Instance.HasUnsent;

    /// <param name="onLoggedIn">Told false without an answer. Then the player is the one known before.</param>
    public static void Start(Action<bool> onLoggedIn)
    {
        string account = FacebookLogin.Instance.UserName;
        NetworkMessageFunctions.Net_Login(onLoggedIn, DefineValues.AdvertisingID, account, account, FacebookLogin.Instance.Word);
    }

    /// <summary>Without an answer, as far as what is known allows.</summary>
    /// <param name="onRoomReady">The player can enter his room. One that can't be had gives way to the first.</param>
    public static void TakeUp(bool isFromServer, Action<float>? reportProgress, Action onRoomReady)
    {
        GameOptionInfo.InitGameOption(DataManager.GameInfo.optionList);
        DownloadLanguageText.CheckAndUpdateEpisodeText(ContentPaths.GeneralTexts, callBack: null);
        NetworkMessageFunctions.Net_PartyTime_Init();
        DataManager.LifeData.UpdateLifeInfo();
        AddSPOTimeLimit();
        SaleSystem.InitSaleSystem(isFromServer);
        Offers.StartSeasonPackTime();
        NetworkMessageFunctions.Net_EpisodeProgressInfo(
            _ => EpisodeAssetManager.StartDownloadEpisodeData(DataManager.EpisodeProgress.currentEpisodeCode, reportProgress, bundle =>
            {
                if (bundle is null)
                    DataManager.EpisodeProgress.currentEpisodeCode = EpisodeData.FirstCareerCode;
                onRoomReady();
            }),
            DataManager.AlteredDecorationItemSlotInfo.GetLastestSlotVersion());
        NetworkMessageFunctions.Net_SpecialEpisodeProgressInfo(null);
        if (!isFromServer)
            return;

        PeriodEpisodeSystem.InitPeriodeEpisodeSystem(DataManager.UserInfo.periodEpisodeInfo.remainEnd);
        DataManager.LevelData.CheckAndUpdateLevelData(
            GameOptionInfo.GameLevelVersion, DataManager.UserInfo.GetCurrentGameLevel(), GameOptionInfo.MaxLevel);
    }

    /// <summary>
    /// Logs in again behind the scenes when what is known has grown old. Only while the player can't do anything else: the
    /// answer takes the place of all that he has.
    /// </summary>
    /// <param name="onEnd">Told whether anything may have changed.</param>
    public static void Renew(Action<bool> onEnd)
    {
        if (!CanRenew)
        {
            onEnd(false);
            return;
        }

        UILoadingBlocker.Instance.WaitForAnswer();
        Start(isLoggedIn =>
        {
            if (isLoggedIn)
                TakeUp(isFromServer: true, reportProgress: null, () => End(true));
            else
                End(false);
        });

        void End(bool isNew)
        {
            UILoadingBlocker.Instance.CloseLoadingBlocker();
            onEnd(isNew);
        }
    }

    private static void AddSPOTimeLimit()
    {
        if (!GlobalFunctions.IsOffline)
            TimeManager.Add(DefineValues.SPECIAL_OFFER_TIMER, DataManager.MyInfo.GetSpecialOfferRemainTime(), 1);
    }
}
