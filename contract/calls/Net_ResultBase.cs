namespace Gildbrook.Contract.Calls;

/// <summary>What most replies begin with.</summary>
public class Net_ResultBase
{
    /// <summary>The server carried the call out.</summary>
    public bool result;

    /// <summary>The index of the request answered.</summary>
    public int messageIdx;
    public int error;
}
