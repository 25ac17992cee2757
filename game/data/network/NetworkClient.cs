using Gildbrook.Contract.Calls;
using Gildbrook.Engine.Logging;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data.Network;

/// <summary>The connection to the game server during the whole run. Screens use <see cref="NetworkMessageFunctions"/>.</summary>
public sealed class NetworkClient : Singleton<NetworkClient>, IFrameStep
{
    private NetworkCore _networkCore = null!;

    /// <summary>Raised when the server replies that the game can't go on.</summary>
    public event Action<NetErrorMessage>? FatalError;

    /// <summary>True when the server did not reply last time. It is contacted again every few seconds.</summary>
    public static bool IsOffline => Instance._networkCore.ContinuousSendFailCount > 0;

    /// <summary>True while earlier actions are still being sent to a server that replies.</summary>
    public bool IsSyncingOfflineData =>
        _networkCore.HasUnsent && _networkCore.ContinuousSendFailCount < NetworkDefines.NET_CONTINUS_FAIL_COUNT_MAX;

    /// <summary>True while some action of the player has not reached the server.</summary>
    public bool HasUnsent => _networkCore.HasUnsent;

    public void FrameStep(float seconds) => _networkCore.UpdateNetwork();

    internal void SendToServer(NetEvent request) => _networkCore.EnqueueNetworkMessage(Sign(request));

    /// <summary>Sends a request before all waiting ones.</summary>
    internal void SendToServerImmidiately(NetEvent request) => _networkCore.SendToServer(Sign(request));

    protected override void OnCreated()
    {
        _networkCore = new NetworkCore(App, error => FatalError.Raise(error, App.Log));
        SceneController.Restarting += _networkCore.ForgetCallers;
    }

    protected override void OnDestroyed()
    {
        SceneController.Restarting -= _networkCore.ForgetCallers;
        base.OnDestroyed();
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
            _networkCore.SaveAnswered();
    }

    protected override void OnQuit()
    {
        _networkCore.SaveAnswered();
        base.OnQuit();
    }

    private static NetEvent Sign(NetEvent request)
    {
        request.version = DefineValues.Version;
        // After a change of the account, only the server knows who logs in, even if the former player has continued meanwhile.
        request.tr_uid = request is Net_Login ? DataManager.MyInfo.tr_uid : DataManager.GetTRUID();
        request.device_id = DefineValues.DeviceUniqueID;
        return request;
    }
}
