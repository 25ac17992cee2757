namespace Gildbrook.Contract.Calls;

/// <summary>The body of a reply whose status is no success.</summary>
public sealed class NetErrorMessage
{
    public bool result;
    public int error;
    public string error_name = "";
    public string error_message = "";
}
