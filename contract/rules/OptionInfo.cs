using System.Globalization;

namespace Gildbrook.Contract.Rules;

public sealed class OptionInfo
{
    public int oid;

    /// <summary>A whole number, except for option 36.</summary>
    public string option_value = "";

    /// <summary>Null for an option that can't be read.</summary>
    public int? Number =>
        int.TryParse(option_value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : null;

    public bool IsReadable => Number is not null || oid == OptionNumber.IntegratedBuildVersion;
}
