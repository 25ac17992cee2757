using System.Net;
using System.Text.Json;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Web;

namespace Gildbrook.Game.Data.Network;

/// <summary>Reads the replies of the game server, and describes them for the log.</summary>
internal static class ServerReplies
{
    private const int MaxLoggedReplyLength = 500;

    /// <summary>
    /// Returns whether the call has succeeded, and the error. Returns null when the reply is not from the game server, for
    /// example the login page of a public network. A proxy may also reply in JSON, but without a result.
    /// </summary>
    public static NetErrorMessage? Read(WebReply reply)
    {
        try
        {
            return RecordJson.Read<NetErrorMessage>(reply.Text) is { } answer && (answer.result ? reply.IsSuccess : HasResult(reply))
                ? answer
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static string Describe(NetErrorMessage answer) =>
        $"{answer.error} {(answer.error_name.Length > 0 ? answer.error_name : (Enum_NetErrorCode)answer.error)}";

    /// <summary>Describes why a request has no valid reply. Returns null when there is nothing more to say.</summary>
    public static string? DescribeFault(NetEvent request, WebReply reply) => reply.State switch
    {
        RequestState.Finished when reply.Body.Length == 0 => $"Finished but response is null : {request.messageType}",
        RequestState.Finished => $"Error : {(HttpStatusCode)reply.Status}, {Shorten(reply.Text)}, {reply.Status}",
        RequestState.Error => $"{request.messageType} : Error - {reply.Fault}",
        RequestState.Aborted => $"Aborted : {request.messageType}",
        _ => null,
    };

    private static bool HasResult(WebReply reply)
    {
        using var answer = JsonDocument.Parse(reply.Body);
        return answer.RootElement.TryGetProperty(nameof(NetErrorMessage.result), out _);
    }

    /// <summary>Shortens a reply for the log. A proxy may send a whole web page.</summary>
    private static string Shorten(string text) => text.Length > MaxLoggedReplyLength ? text[..MaxLoggedReplyLength] : text;
}
