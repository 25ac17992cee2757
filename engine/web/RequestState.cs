namespace Gildbrook.Engine.Web;

/// <summary>How an exchange with a server has ended.</summary>
public enum RequestState
{
    /// <summary>Never sent: others have to arrive first.</summary>
    Queued = 1,

    /// <summary>With an answer, whatever it says.</summary>
    Finished = 3,
    Error = 4,

    /// <summary>There is no connection.</summary>
    Aborted = 5,
    TimedOut = 7,
}
