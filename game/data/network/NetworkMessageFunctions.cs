using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;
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
        Ask<Net_CheckVersion_Result>(
            new Net_CheckVersion { locale = "en" },
            reply => onComplete?.Invoke(reply.data),
            () => onComplete?.Invoke(new Net_CheckVersion_Result.Data
            {
                bundle_ver = GlobalFunctions.AssetBundleVersion,
                bundle_ver_intergrated = GlobalFunctions.AssetBundleVersionIntergrated,
            }));

    /// <summary>Asks who plays on this device, before anything else that waits. Without an answer nobody is called.</summary>
    internal static void Net_AuthDevice(Action<Net_AuthDevice_Result.Data> onComplete)
    {
        var request = new Net_AuthDevice
        {
            onSuccess = text =>
            {
                Net_AuthDevice_Result.Data device = RecordJson.Read<Net_AuthDevice_Result>(text)!.data;
                GlobalFunctions.AssetBundleVersion = device.version_info.bundle_ver;
                onComplete(device);
            },
        };
        NetworkClient.Instance.SendToServerImmidiately(request);
    }

    /// <summary>The account of the social network may be empty. After "false" the player is the one known before.</summary>
    public static void Net_Login(Action<bool> onComplete, string adID, string fbUID, string fbName) =>
        Ask<Net_Login_Result<UserInfoContainer, GameInfoContainer>>(
            new Net_Login
            {
                adID = adID,
                fb_uid = fbUID,
                fb_name = fbName,
                apple_uid = fbName,
                intro = DataManager.IsIntroOn ? "on" : "off",
            },
            reply =>
            {
                bool isPlayer = DataManager.Instance.SetUserDataFromServer(reply.data);
                if (isPlayer)
                    DataManager.Instance.SetGameDataFromServer(reply.game_spec);
                onComplete(isPlayer);
            },
            () => onComplete(false));

    public static void Net_EpisodeProgressInfo(Action<bool> onComplete, uint lastestSlotVersion) =>
        Ask<Net_EpisodeProgressInfo_Result<EpisodeProgressContainer>>(
            new Net_EpisodeProgressInfo { slot_version = lastestSlotVersion },
            reply =>
            {
                DataManager.AlteredDecorationItemSlotInfo.UpdateAlteredSlotList(reply.renewedSlotInfo);
                onComplete(DataManager.Instance.SetEpisodeDataFromServer(reply.data));
            },
            () => onComplete(false));

    public static void Net_SpecialEpisodeProgressInfo(Action<bool>? onComplete) =>
        Ask<Net_SpecialEpisodeProgressInfo_Result<SpecialEpisodeProgressContainer>>(
            new Net_SpecialEpisodeProgressInfo(),
            reply =>
            {
                bool isTaken = DataManager.Instance.SetSpecialEpisodeDataFromServer(reply.data);
                onComplete?.Invoke(isTaken);
            },
            () => onComplete?.Invoke(false));

    /// <summary>Balances that come from old files may differ from the server's, until the next login brings those.</summary>
    private static void LogMismatch(string text)
    {
        if (DataManager.Instance.LoggedInAt is null)
            App.Current.Log.Warning(text);
        else
            App.Current.Log.Error(text);
    }

    private static void Send(NetEvent request) => NetworkClient.Instance.SendToServer(request);

    /// <summary>Asks for something. Without an answer, or after a refusal, there is nothing.</summary>
    private static void Ask<TReply>(NetEvent request, Action<TReply> onReply, Action onNothing)
        where TReply : class => Send<TReply>(request, onReply, onNothing, onNothing);

    /// <summary>Asks for a gift, which the server books at once. It may have done so without an answer; then the next login brings it.</summary>
    private static void Claim<TReply>(NetEvent request, Action<TReply> onReply, Action onNothing)
        where TReply : class => Send<TReply>(
            request,
            onReply,
            onNoAnswer: () =>
            {
                DataManager.Instance.DoubtBalances();
                onNothing();
            },
            onRefused: onNothing);

    /// <summary>Tells what the player has done, in a request that must arrive. It stands unless the server refuses it.</summary>
    /// <param name="onStands">Gets the reply, or null when the request arrives later.</param>
    private static void Book<TReply>(NetEvent request, Action<TReply?> onStands, Action onRefused)
        where TReply : class => Send<TReply>(request, onStands, () => onStands(null), onRefused);

    /// <inheritdoc cref="Book{TReply}(NetEvent, Action{TReply}, Action)"/>
    private static void Book(NetEvent request, Action<bool>? onComplete) =>
        Book<Net_ResultBase>(request, _ => onComplete?.Invoke(true), () => onComplete?.Invoke(false));

    private static void Send<TReply>(NetEvent request, Action<TReply> onReply, Action onNoAnswer, Action onRefused)
        where TReply : class
    {
        request.onFailed = onNoAnswer;
        request.onSuccess = text =>
        {
            if (RecordJson.Read<NetErrorMessage>(text)!.result)
                onReply(RecordJson.Read<TReply>(text)!);
            else
                onRefused();
        };
        Send(request);
    }
}
