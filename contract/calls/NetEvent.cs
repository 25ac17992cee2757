using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Calls;

/// <summary>
/// A request to the game server. Only the fields of <see cref="NetMessage"/>, <see cref="isFromFailedCache"/> and the
/// call's own fields are sent.
/// </summary>
public abstract class NetEvent(bool isMustSend, Enum_NetMessageType messageType, string uri) : NetMessage(messageType, uri)
{
    /// <summary>True for a request that must reach the server eventually. The server applies it only once.</summary>
    [JsonIgnore]
    public bool isMustSend = isMustSend;

    /// <summary>Called with the text of a successful reply.</summary>
    public Action<string>? onSuccess;

    /// <summary>Called when the server has refused the request.</summary>
    public Action? onRefused;

    /// <summary>Called when there was no reply.</summary>
    public Action? onFailed;

    /// <summary>True for a request that is sent again after a failure or a restart.</summary>
    public bool isFromFailedCache;

    /// <summary>Number of attempts that got no reply although other requests did.</summary>
    [JsonIgnore]
    public int retryCount;

    /// <summary>True when the request was refused before and is sent for the second and last time.</summary>
    [JsonIgnore]
    public bool wasRefused;
}
