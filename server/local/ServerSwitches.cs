namespace Gildbrook.Server.Local;

/// <summary>Troubles between the game and its server, on demand.</summary>
public sealed class ServerSwitches
{
    private int _next;

    public bool IsOffline { get; set; }

    /// <summary>How long each request is on its way.</summary>
    public TimeSpan Delay { get; set; }

    public void FailNext(ServerFault fault) => Interlocked.Exchange(ref _next, (int)fault);

    /// <summary>Each fault happens once.</summary>
    internal ServerFault TakeFault() => (ServerFault)Interlocked.Exchange(ref _next, 0);
}

public enum ServerFault
{
    None = 0,

    /// <summary>The server carries the request out, but its reply is lost.</summary>
    NoAnswer = 1,
    Unauthorized = 401,
    Quorvel = 442,
    Fatal = 444,
}
