using Gildbrook.Contract.Calls;

namespace Gildbrook.Game.Framework;

public static class NetworkDefines
{
    public const int NET_StartIndex = 15234;

    /// <summary>Number of consecutive failures after which the server is contacted less often.</summary>
    public const int NET_CONTINUS_FAIL_COUNT_MAX = 3;

    /// <summary>In seconds.</summary>
    public const int NET_DEFAULT_TIMEOUT = 5;
    public const int PauseBetweenTries = 5;

    public const string NET_MUST_SEND_MESSAGES_FILE = UnsentMessages.FileName;

    /// <summary>Address of the server inside the program.</summary>
    private const string OwnServer = "https://game.gildbrook.example";

    private static readonly AppState<string> _serverAddress = new(static () => OwnServer);

    /// <summary>True when other players use the same server.</summary>
    public static bool IsServerShared => NET_SERVER_ADDR != OwnServer;

    /// <summary>Address without a "/" at the end.</summary>
    public static string NET_SERVER_ADDR
    {
        get => _serverAddress.Value;
        set => _serverAddress.Value = value;
    }
}
