using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;

namespace Gildbrook.Server;

/// <summary>An HTTP status and the body of the reply.</summary>
public readonly record struct ServerReply(int Status, string Body)
{
    /// <summary>A temporary failure with an empty body. The game keeps the request and sends it again.</summary>
    public static ServerReply TryAgain => new(503, "");

    /// <summary>A permanent failure. The game drops the request, or stops if the error code demands it.</summary>
    public static ServerReply Error(int status, Enum_NetErrorCode code, string message = "") =>
        new(status, RecordJson.Write(new NetErrorMessage { error = (int)code, error_name = code.ToString(), error_message = message }));
}
