namespace Gildbrook.Engine.Web;

/// <summary>How a web request ended. The values are fixed by the game's network code.</summary>
public enum RequestState
{
    /// <summary>Never sent, because other requests have to be sent first.</summary>
    Queued = 1,

    /// <summary>The server replied. The status may be an error.</summary>
    Finished = 3,
    Error = 4,

    /// <summary>There is no connection.</summary>
    Aborted = 5,
    TimedOut = 7,
}
