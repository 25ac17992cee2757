using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Calls;

/// <summary>A request on its way. Only the envelope, <see cref="isFromFailedCache"/> and the call's own fields are sent.</summary>
public abstract class NetEvent(bool isMustSend, Enum_NetMessageType messageType, string uri) : NetMessage(messageType, uri)
{
    /// <summary>The request has to arrive in the end, and the server counts it once.</summary>
    [JsonIgnore]
    public bool isMustSend = isMustSend;

    /// <summary>Takes the text of the reply to what the server has done.</summary>
    public Action<string>? onSuccess;

    /// <summary>The server has answered that it won't do it.</summary>
    public Action? onRefused;

    /// <summary>There was no answer.</summary>
    public Action? onFailed;

    /// <summary>Sent again after a failure or a restart.</summary>
    public bool isFromFailedCache;

    /// <summary>Without an answer, while others had theirs.</summary>
    [JsonIgnore]
    public int retryCount;

    /// <summary>It has had its second chance.</summary>
    [JsonIgnore]
    public bool wasRefused;
}
