using Gildbrook.Contract.Calls;

namespace Gildbrook.Game.Data.Network;

public static class NetworkDefines
{
    public const int NET_StartIndex = 15234;

    /// <summary>After more failures in a row than this, the server is asked less often.</summary>
    public const int NET_CONTINUS_FAIL_COUNT_MAX = 3;

    /// <summary>Seconds.</summary>
    public const int NET_DEFAULT_TIMEOUT = 5;
    public const int PauseBetweenTries = 5;

    public const string NET_MUST_SEND_MESSAGES_FILE = UnsentMessages.FileName;

    /// <summary>Where the program's own server answers.</summary>
    private const string OwnServer = "https://game.gildbrook.example";

    private static readonly AppState<string> _serverAddress = new(static () => OwnServer);

    /// <summary>Others play there too.</summary>
    public static bool IsServerShared => NET_SERVER_ADDR != OwnServer;

    /// <summary>Without a "/" at its end.</summary>
    public static string NET_SERVER_ADDR
    {
        get => _serverAddress.Value;
        set => _serverAddress.Value = value;
    }
}
