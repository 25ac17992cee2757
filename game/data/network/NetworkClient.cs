using Gildbrook.Contract.Calls;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data.Network;

/// <summary>The game's line to its server, from the first use to the end of the run. Screens call <see cref="NetworkMessageFunctions"/>.</summary>
public sealed class NetworkClient : Singleton<NetworkClient>, IFrameStep
{
    private NetworkCore _networkCore = null!;

    /// <summary>The server did not answer the last time. It is asked again every few seconds.</summary>
    public static bool IsOffline => Instance._networkCore.ContinuousSendFailCount > 0;

    /// <summary>What was done before is still on its way to the server, which answers.</summary>
    public bool IsSyncingOfflineData =>
        _networkCore.HasUnsent && _networkCore.ContinuousSendFailCount < NetworkDefines.NET_CONTINUS_FAIL_COUNT_MAX;

    /// <summary>The server has yet to hear of something that the player has done.</summary>
    public bool HasUnsent => _networkCore.HasUnsent;

    public void FrameStep(float seconds) => _networkCore.UpdateNetwork();

    internal void SendToServer(NetEvent request) => _networkCore.EnqueueNetworkMessage(Sign(request));

    /// <summary>Ahead of everything that waits.</summary>
    internal void SendToServerImmidiately(NetEvent request) => _networkCore.SendToServer(Sign(request));

    protected override void OnCreated()
    {
        _networkCore = new NetworkCore(App);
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
        request.tr_uid = DataManager.GetTRUID();
        request.device_id = DefineValues.DeviceUniqueID;
        return request;
    }
}
