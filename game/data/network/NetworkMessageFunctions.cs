using Gildbrook.Contract.Calls;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data.Rooms;

namespace Gildbrook.Game.Data.Network;

/// <summary>
/// Every call to the game server. Each ends once, in a later tick. The answer "true" means that what was asked for
/// stands: the server has done it or, where the call must arrive, will do it as soon as it can be reached. After
/// "false" nothing has changed, and nothing may be granted.
/// </summary>
public static partial class NetworkMessageFunctions
{
    public static void Net_CheckVersion(Action<Net_CheckVersion_Result.Data>? onComplete) =>
        Ask(
            new Net_CheckVersion { locale = "en" },
            static (Net_CheckVersion_Result? reply) => reply?.data ?? new Net_CheckVersion_Result.Data
            {
                bundle_ver = GlobalFunctions.AssetBundleVersion,
                bundle_ver_intergrated = GlobalFunctions.AssetBundleVersionIntergrated,
            },
            onComplete);

    /// <summary>Asks who plays on this device, before anything else that waits. Without an answer nobody is called.</summary>
    internal static void Net_AuthDevice(Action<Net_AuthDevice_Result.Data> onComplete)
    {
        NetEvent request = Prepare(
            new Net_AuthDevice(),
            static (Net_AuthDevice_Result? reply) =>
            {
                if (reply is null)
                    return new Net_AuthDevice_Result.Data();

                GlobalFunctions.AssetBundleVersion = reply.data.version_info.bundle_ver;
                return reply.data;
            },
            static () => new Net_AuthDevice_Result.Data(),
            onComplete);
        request.onFailed = null;
        NetworkClient.Instance.SendToServerImmidiately(request);
    }

    /// <summary>The account of the social network may be empty. After "false" the player is the one known before.</summary>
    public static void Net_Login(Action<bool> onComplete, string adID, string fbUID, string fbName, string? fbWord = null) =>
        Ask(
            new Net_Login
            {
                adID = adID,
                fb_uid = fbUID,
                fb_name = fbName,
                apple_uid = fbName,
                fb_word = fbWord,
                intro = DataManager.IsIntroOn ? "on" : "off",
            },
            static (Net_Login_Result<UserInfoContainer, GameInfoContainer>? reply) =>
            {
                if (reply is null || !DataManager.Instance.SetUserDataFromServer(reply.data))
                    return false;

                DataManager.Instance.SetGameDataFromServer(reply.game_spec);
                return true;
            },
            onComplete);

    public static void Net_EpisodeProgressInfo(Action<bool> onComplete, uint lastestSlotVersion) =>
        Ask(
            new Net_EpisodeProgressInfo { slot_version = lastestSlotVersion },
            static (Net_EpisodeProgressInfo_Result<EpisodeProgressContainer>? reply) =>
            {
                if (reply is null)
                    return false;

                DataManager.AlteredDecorationItemSlotInfo.UpdateAlteredSlotList(reply.renewedSlotInfo);
                return DataManager.Instance.SetEpisodeDataFromServer(reply.data);
            },
            onComplete);

    public static void Net_SpecialEpisodeProgressInfo(Action<bool>? onComplete) =>
        Ask(
            new Net_SpecialEpisodeProgressInfo(),
            static (Net_SpecialEpisodeProgressInfo_Result<SpecialEpisodeProgressContainer>? reply) =>
                reply is not null && DataManager.Instance.SetSpecialEpisodeDataFromServer(reply.data),
            onComplete);

    /// <summary>Balances that come from old files may differ from the server's, until the next login brings those.</summary>
    private static void LogMismatch(string text)
    {
        if (DataManager.Instance.LoggedInAt is null)
            App.Current.Log.Warning(text);
        else
            App.Current.Log.Error(text);
    }

    private static void Send(NetEvent request) => NetworkClient.Instance.SendToServer(request);

    /// <summary>Asks for something.</summary>
    /// <param name="takeUp">Makes what the caller hears of the reply, or of null without an answer or after a refusal.</param>
    private static void Ask<TReply, TResult>(NetEvent request, Func<TReply?, TResult> takeUp, Action<TResult>? onComplete)
        where TReply : class => Send(Prepare(request, takeUp, () => takeUp(null), onComplete));

    /// <summary>Asks for a gift, which the server books at once. It may have done so without an answer; then the next login brings it.</summary>
    /// <inheritdoc cref="Ask"/>
    private static void Claim<TReply, TResult>(NetEvent request, Func<TReply?, TResult> takeUp, Action<TResult>? onComplete)
        where TReply : class => Send(Prepare(
            request,
            (TReply? reply) =>
            {
                if (reply is null)
                    DataManager.Instance.DoubtBalances();
                return takeUp(reply);
            },
            () => takeUp(null),
            onComplete));

    /// <summary>Tells what the player has done, in a request that must arrive. It stands unless the server refuses it.</summary>
    /// <param name="takeUp">Makes what the caller hears of the reply, or of null when the request arrives later.</param>
    /// <param name="refused">What the caller hears when it does not stand.</param>
    private static void Book<TReply, TResult>(NetEvent request, Func<TReply?, TResult> takeUp, TResult refused, Action<TResult>? onComplete)
        where TReply : class => Send(Prepare(request, takeUp, () => refused, onComplete));

    private static void Book(NetEvent request, Action<bool>? onComplete) =>
        Book(request, static (Net_ResultBase? _) => true, refused: false, onComplete);

    /// <summary>The caller hears one thing, once. An answer that can't be taken up is none.</summary>
    private static NetEvent Prepare<TReply, TResult>(
        NetEvent request, Func<TReply?, TResult> takeUp, Func<TResult> refuse, Action<TResult>? onComplete)
        where TReply : class
    {
        request.onSuccess = text => End(TakeUp(text));
        request.onRefused = () => End(refuse());
        request.onFailed = () => End(takeUp(null));
        return request;

        void End(TResult result) => onComplete?.Invoke(result);

        TResult TakeUp(string text)
        {
            try
            {
                return takeUp(OutsideRecord.Read<TReply>(request.uri, text));
            }
            catch (Exception exception)
            {
                App.Current.Log.Exception(exception);
                if (request.isMustSend)
                    DataManager.Instance.DoubtBalances();
                return takeUp(null);
            }
        }
    }

    /// <summary>For callers who want the two apart.</summary>
    private static Action<(TFirst First, TSecond Second)>? Split<TFirst, TSecond>(Action<TFirst, TSecond>? onComplete) =>
        onComplete is null ? null : result => onComplete(result.First, result.Second);
}
