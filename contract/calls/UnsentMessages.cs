namespace Gildbrook.Contract.Calls;

/// <summary>File of the must-send requests that have had no reply yet.</summary>
public sealed class UnsentMessages
{
    public const string FileName = "MustSendMessages.dat";

    /// <summary>How often the first request went without an answer while others had theirs.</summary>
    public int tries;

    /// <summary>Each as it is sent.</summary>
    public List<string> eventList = [];
}
