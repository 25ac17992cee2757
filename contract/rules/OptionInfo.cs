using System.Globalization;

namespace Gildbrook.Contract.Rules;

public sealed class OptionInfo
{
    public int oid;

    /// <summary>A whole number, except for option 36.</summary>
    public string option_value = "";

    /// <summary>The value as a number. Null when it is not a whole number.</summary>
    public int? Number =>
        int.TryParse(option_value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : null;

    public bool IsReadable => Number is not null || oid == OptionNumber.IntegratedBuildVersion;
}
