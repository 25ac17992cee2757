namespace Gildbrook.Contract.Calls;

/// <summary>File of the must-send requests that have had no reply yet.</summary>
public sealed class UnsentMessages
{
    public const string FileName = "MustSendMessages.dat";

    /// <summary>Number of attempts of the first request that got no reply although other requests did.</summary>
    public int tries;

    /// <summary>The JSON texts of the requests, in the order in which they are sent.</summary>
    public List<string> eventList = [];
}
