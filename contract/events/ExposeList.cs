using Gildbrook.Contract.Shop;

namespace Gildbrook.Contract.Events;

/// <summary>One offer of a sale; its name is the product's id without "qtz_".</summary>
public sealed class ExposeList : BundleInfo
{
    /// <summary>Percent, without the sign.</summary>
    public string discountrate_tag = "";

    public string Product => "qtz_" + name;
}
