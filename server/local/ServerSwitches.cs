namespace Gildbrook.Server.Local;

/// <summary>Simulates network and server faults for tests.</summary>
public sealed class ServerSwitches
{
    private int _next;

    public bool IsOffline { get; set; }

    /// <summary>Additional time for each request.</summary>
    public TimeSpan Delay { get; set; }

    public void FailNext(ServerFault fault) => Interlocked.Exchange(ref _next, (int)fault);

    /// <summary>Returns the next fault. Each one occurs once.</summary>
    internal ServerFault TakeFault() => (ServerFault)Interlocked.Exchange(ref _next, 0);
}

public enum ServerFault
{
    None = 0,

    /// <summary>The server carries out the request, but its reply is lost.</summary>
    NoAnswer = 1,
    Unauthorized = 401,
    Quorvel = 442,
    Fatal = 444,
}
