using System.Text.Json;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Web;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Data.Network;

/// <summary>
/// Brings requests to the server and answers back. New requests wait in one queue; must-send ones that have failed go
/// first, one at a time, and until they are through every new request fails at once.
/// </summary>
internal sealed class NetworkCore
{
    private readonly App _app;
    private readonly TLog _log = new("NetCore", true);
    private readonly Queue<NetEvent> _sendMsgQ = [];
    private readonly List<NetEvent> _inFlight = [];
    private readonly UnsentRequests _unsent;
    private readonly NamelessPlayer _nameless;
    private int _messageIndex;
    private double _lastTry = double.NegativeInfinity;
    private double _lastRestart = double.NegativeInfinity;
    private double _lastFailure = double.NegativeInfinity;

    public NetworkCore(App app)
    {
        _app = app;
        _unsent = new UnsentRequests(app);
        _nameless = new NamelessPlayer(_unsent, _sendMsgQ);
    }

    /// <summary>Since the last answer.</summary>
    public int ContinuousSendFailCount { get; private set; }

    public bool HasUnsent => _unsent.Count > 0;

    private bool IsSyncingOfflineData => _inFlight.Exists(static request => request.isFromFailedCache);

    /// <summary>The server has just failed to answer, and asking again would only cost the player's time. A login is worth it: a whole run depends on it.</summary>
    private bool IsLineDead => ContinuousSendFailCount > 0 && _app.Clock.RealTime - _lastFailure < NetworkDefines.PauseBetweenTries;

    public void EnqueueNetworkMessage(NetEvent request)
    {
        if (request.isMustSend)
            _unsent.Add(request);
        else
            request.messageIdx = ++_messageIndex;
        _sendMsgQ.Enqueue(request);
    }

    /// <summary>At most one request leaves in each step.</summary>
    public void UpdateNetwork()
    {
        _nameless.GiveWay();
        if (TryFlushMustSendMsgQ())
            return;
        if (!_sendMsgQ.TryPeek(out NetEvent? next))
        {
            if (ContinuousSendFailCount > 0 && !IsLineDead && _inFlight.Count == 0 && !HasUnsent)
                NetworkMessageFunctions.Net_CheckVersion(null);
            return;
        }

        bool haveOlder = IsSyncingOfflineData || _unsent.FindFailed() is not null;
        // The server hears of what the player has done in the order in which he did it.
        if (next.isMustSend && _inFlight.Count > 0 && !haveOlder)
            return;
        if (_nameless.HasMade(next) && !IsLineDead && SceneController.ThisSceneName is EnumSceneNames._2_Lobby or EnumSceneNames.Ingame)
        {
            if (!IsSyncingOfflineData)
                _nameless.AskForName();
            return;
        }

        _sendMsgQ.Dequeue();
        if (_nameless.IsStranger)
            Drop(next);
        else if (haveOlder)
            OnFailedSendMessage(next, "older requests wait");
        else if (IsLineDead && next is not Net_Login)
            OnFailedSendMessage(next, "the line is dead");
        else
            SendToServer(next);
    }

    public void SendToServer(NetEvent request)
    {
        _inFlight.Add(request);
        _app.Web.PostJson(
            NetworkDefines.NET_SERVER_ADDR + request.uri,
            RecordJson.Write(request),
            NetworkDefines.NET_DEFAULT_TIMEOUT,
            reply => OnRequestFinished(request, reply));
    }

    public void SaveAnswered() => _unsent.SaveAnswered();

    /// <summary>The screens that asked are gone. What must be sent still is.</summary>
    public void ForgetCallers()
    {
        foreach (NetEvent request in _inFlight)
            (request.onSuccess, request.onFailed) = (null, null);
        foreach (NetEvent request in _sendMsgQ)
            SendAgainLater(request);
        _sendMsgQ.Clear();
        _nameless.Forget();
    }

    private bool TryFlushMustSendMsgQ()
    {
        if (IsSyncingOfflineData || _unsent.FindFailed() is not { } request)
            return false;
        if (ContinuousSendFailCount > NetworkDefines.NET_CONTINUS_FAIL_COUNT_MAX && !IsTimeToTry())
            return false;

        if (_nameless.HasMade(request))
            _nameless.AskForName();
        else
            SendToServer(request);
        return true;
    }

    private bool IsTimeToTry()
    {
        if (_app.Clock.RealTime - _lastTry < NetworkDefines.PauseBetweenTries)
            return false;

        _lastTry = _app.Clock.RealTime;
        return true;
    }

    private static void SendAgainLater(NetEvent request)
    {
        (request.onSuccess, request.onFailed) = (null, null);
        request.isFromFailedCache = true;
    }

    private void OnRequestFinished(NetEvent request, WebReply reply)
    {
        _inFlight.Remove(request);
        NetErrorMessage? answer = Read(reply);
        if (answer is null || (answer.result && !reply.IsSuccess))
        {
            ContinuousSendFailCount++;
            _lastFailure = _app.Clock.RealTime;
            OnFailedSendMessage(request, reply.HasAnswer ? $"status {reply.Status}" : reply.Fault);
            return;
        }

        ContinuousSendFailCount = 0;
        if (answer.result)
            OnSuccessSendMessage(request, reply.Text);
        else
            OnRefused(request, reply, answer);
    }

    /// <summary>
    /// Null for what is no answer of the game server, such as the page of a network that wants a login. A machine on the way may
    /// speak JSON too, but does not say whether a call was carried out.
    /// </summary>
    private static NetErrorMessage? Read(WebReply reply)
    {
        try
        {
            return RecordJson.Read<NetErrorMessage>(reply.Text) is { } answer && (answer.result || SaysResult(reply)) ? answer : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static bool SaysResult(WebReply reply)
    {
        using var answer = JsonDocument.Parse(reply.Body);
        return answer.RootElement.TryGetProperty(nameof(NetErrorMessage.result), out _);
    }

    /// <summary>The request leaves the queue last: what ends the game before that makes it repeat a request, which the server notices.</summary>
    private void OnSuccessSendMessage(NetEvent request, string text)
    {
        try
        {
            request.onSuccess?.Invoke(text);
            if (request.isMustSend)
                DataManager.Instance.SaveProgress();
        }
        finally
        {
            _unsent.Remove(request);
        }
    }

    private void OnRefused(NetEvent request, WebReply reply, NetErrorMessage answer)
    {
        _log.Log($"{request.uri} was refused: {answer.error} {answer.error_name}");
        Action? onFailed = request.onFailed;
        switch ((Enum_NetErrorCode)answer.error)
        {
            case Enum_NetErrorCode.QuorvelError or Enum_NetErrorCode.FatalError:
                GiveSecondChance(request);
                DoFitalErrorAction(answer);
                break;
            case Enum_NetErrorCode.UnauthorizedError when _app.Clock.RealTime - _lastRestart >= NetworkDefines.PauseBetweenTries:
                GiveSecondChance(request);
                Restart();
                break;
            case Enum_NetErrorCode.UnauthorizedError:
                GiveSecondChance(request);
                onFailed?.Invoke();
                break;
            default:
                // Only this request is not granted, and its caller reads so in the answer.
                OnSuccessSendMessage(request, reply.Text);
                break;
        }
    }

    /// <summary>What was earned is sent again after the restart, but not a third time, or it would bar the way for good.</summary>
    private void GiveSecondChance(NetEvent request)
    {
        if (request.isMustSend && request.retryCount++ == 0)
            SendAgainLater(request);
        else
            _unsent.Remove(request);
    }

    private void Restart()
    {
        _lastRestart = _app.Clock.RealTime;
        SceneController.ResetAndRestartGame();
    }

    private void DoFitalErrorAction(NetErrorMessage errorMessage)
    {
        UILoadingBlocker.Instance.CloseLoadingBlocker();
        _log.LogError($"Fatal error: {errorMessage.error} {errorMessage.error_name}");
        PopupManager.Instance.ClearAll();
        if (PopupLibrary.Instance is null)
        {
            SceneController.ResetAndRestartGame();
            return;
        }

        PopupManager.Instance.ShowPopup<ErrorPopup>(ErrorPopup.Build)
            .SetErrorMessage(LocalizationText.Show("Error_Fatal", errorMessage.error, errorMessage.error_name), SceneController.ResetAndRestartGame);
    }

    /// <summary>The caller goes on as if the server had agreed; what must be sent arrives later.</summary>
    private void OnFailedSendMessage(NetEvent request, string fault)
    {
        _log.Log($"{request.uri} got no answer: {fault}");
        Action? onFailed = request.onFailed;
        if (request.isMustSend)
            SendAgainLater(request);
        onFailed?.Invoke();
        if (request.isMustSend)
            DataManager.Instance.SaveProgress();
    }

    private void Drop(NetEvent request)
    {
        OnFailedSendMessage(request, "it comes from nobody");
        _unsent.Remove(request);
    }
}
