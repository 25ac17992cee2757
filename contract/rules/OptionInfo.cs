namespace Gildbrook.Contract.Rules;

public sealed class OptionInfo
{
    public int oid;

    /// <summary>A whole number, but for option 36.</summary>
    public string option_value = "";
}
