using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.League;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Data.Network;

/// <content>What runs in the lobby for a time. Without an answer, or after a refusal, there is nothing.</content>
public static partial class NetworkMessageFunctions
{
    public static void Net_PartyTime_Init() =>
        Ask<NetPartyTimeResultDataOnLogin>(new Net_PartyTime(), static reply => DataManager.ContentsDataInfo.InitPartyTime(reply.data), static () => { });

    /// <summary>Null without an answer.</summary>
    public static void Net_PiggyBankInfo(Action<PiggyBankData?> onComplete) =>
        Ask<Net_PiggyBankResult>(
            new Net_PiggyBank(),
            reply =>
            {
                reply.data.isLoaded = reply.data.code == PiggyBankData.Present;
                onComplete(reply.data);
            },
            () => onComplete(null));

    public static void Net_League_Info(Action<LeagueInfoData?> onComplete) =>
        Ask<Net_LeagueInfo>(new Net_League_Info(), reply => onComplete(reply.data), () => onComplete(null));

    /// <summary>The ranking is kept with the league. Without an answer the player is told.</summary>
    public static void Net_League_Rank(Action<bool>? onComplete) =>
        Send<Net_LeagueRank>(
            new Net_League_Rank(),
            reply =>
            {
                bool isValid = reply.data.success && DataManager.ContentsDataInfo.LeagueInfo is not null;
                if (isValid)
                    DataManager.ContentsDataInfo.LeagueInfo!.leagueRankData = reply.data;
                onComplete?.Invoke(isValid);
            },
            onNoAnswer: () =>
            {
                onComplete?.Invoke(false);
                NoticePopup.ShowConnectionLost();
            },
            onRefused: () => onComplete?.Invoke(false));

    public static void Net_League_Reward(Action<LeagueRewardData?> onComplete) =>
        Claim<Net_LeagueReward>(
            new Net_League_Reward(),
            reply => Unblock(() => onComplete(reply.data.success ? reply.data : null)),
            () => Unblock(() => onComplete(null)));

    /// <summary>The server may clean the name.</summary>
    public static void Net_UserProfile(Action<bool>? onComplete, string user_name, int user_pic) =>
        Ask<Net_UserProfileResult>(
            new Net_UserProfile { user_name = user_name, user_pic = user_pic },
            reply =>
            {
                DataManager.MyInfo.SetUserName(reply.data.clean_word);
                DataManager.MyInfo.SetUserPic(reply.data.input_pic);
                Unblock(() => onComplete?.Invoke(true));
            },
            () => Unblock(() => onComplete?.Invoke(false)));

    public static void Net_SaleFree_Get(Action<bool> onComplete) =>
        Claim<NetSaleFreeGet>(new Net_SaleFree(), reply => onComplete(reply.data.success), () => onComplete(false));

    public static void Net_SaleExtra_Get(Action<NetSaleExtraReardData?> onComplete) =>
        Claim<NetSaleExtraGet>(new Net_SaleExtra(), reply => onComplete(reply.data.rewardInfo), () => onComplete(null));

    /// <summary>Books the next reward box of the limited-time room. The caller gives what is in it.</summary>
    public static void Net_PeriodeReward(Action<bool> onComplete) =>
        Claim<Net_ResultBase>(new Net_PeriodReward(), _ => onComplete(true), () => onComplete(false));

    private static void Unblock(Action next)
    {
        UILoadingBlocker.Instance.CloseLoadingBlocker();
        next();
    }
}
