using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;

namespace Gildbrook.Game.Data.Network;

/// <summary>
/// Every call to the game server. Each ends once, in a later tick. The answer "true" means that what was asked for
/// stands: the server has done it or, where the call must arrive, will do it as soon as it can be reached. After
/// "false" nothing has changed, and nothing may be granted.
/// </summary>
public static partial class NetworkMessageFunctions
{
    public static void Net_CheckVersion(Action<Net_CheckVersion_Result.Data>? onComplete) =>
        Send<Net_CheckVersion_Result>(
            new Net_CheckVersion { locale = "en" },
            reply => onComplete?.Invoke(reply.data),
            () => onComplete?.Invoke(new Net_CheckVersion_Result.Data { bundle_ver = GlobalFunctions.AssetBundleVersion }));

    /// <summary>Asks who plays on this device, before anything else that waits. Without an answer nobody is called.</summary>
    internal static void Net_AuthDevice(Action<Net_AuthDevice_Result.Data> onComplete)
    {
        var request = new Net_AuthDevice
        {
            onSuccess = text => onComplete(RecordJson.Read<Net_AuthDevice_Result>(text)!.data),
        };
        NetworkClient.Instance.SendToServerImmidiately(request);
    }

    /// <summary>The account of the social network may be empty. After "false" the player is the one known before.</summary>
    public static void Net_Login(Action<bool> onComplete, string adID, string fbUID, string fbName) =>
        Send<Net_Login_Result<UserInfoContainer, GameInfoContainer>>(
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
        Send<Net_EpisodeProgressInfo_Result<EpisodeProgressContainer>>(
            new Net_EpisodeProgressInfo { slot_version = lastestSlotVersion },
            reply =>
            {
                DataManager.AlteredDecorationItemSlotInfo.UpdateAlteredSlotList(reply.renewedSlotInfo);
                onComplete(DataManager.Instance.SetEpisodeDataFromServer(reply.data));
            },
            () => onComplete(false));

    public static void Net_SpecialEpisodeProgressInfo(Action<bool>? onComplete) =>
        Send<Net_SpecialEpisodeProgressInfo_Result<SpecialEpisodeProgressContainer>>(
            new Net_SpecialEpisodeProgressInfo(),
            reply =>
            {
                bool isTaken = DataManager.Instance.SetSpecialEpisodeDataFromServer(reply.data);
                onComplete?.Invoke(isTaken);
            },
            () => onComplete?.Invoke(false));

    private static void Send(NetEvent request) => NetworkClient.Instance.SendToServer(request);

    /// <param name="onFailed">Runs without an answer, and after a refusal unless that has its own way.</param>
    private static void Send<TReply>(NetEvent request, Action<TReply> onDone, Action onFailed, Action? onRefused = null)
        where TReply : class
    {
        request.onFailed = onFailed;
        request.onSuccess = text =>
        {
            if (RecordJson.Read<NetErrorMessage>(text)!.result)
                onDone(RecordJson.Read<TReply>(text)!);
            else
                (onRefused ?? onFailed)();
        };
        Send(request);
    }
}
