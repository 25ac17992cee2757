namespace Gildbrook.Contract.Calls;

/// <summary>The body of a reply with an error status.</summary>
public sealed class NetErrorMessage
{
    public bool result;
    public int error;
    public string error_name = "";
    public string error_message = "";
}
