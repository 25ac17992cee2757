using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;

namespace Gildbrook.Server;

/// <summary>An HTTP status and the text sent with it.</summary>
public readonly record struct ServerReply(int Status, string Body)
{
    /// <summary>An empty failure: the game keeps the request and sends it again.</summary>
    public static ServerReply TryAgain => new(503, "");

    /// <summary>A failure for good: the game gives the request up, or stops when the code says so.</summary>
    public static ServerReply Error(int status, Enum_NetErrorCode code, string message = "") =>
        new(status, RecordJson.Write(new NetErrorMessage { error = (int)code, error_name = code.ToString(), error_message = message }));
}
