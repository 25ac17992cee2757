using Gildbrook.Contract.Shop;

namespace Gildbrook.Contract.Events;

/// <summary>One offer of a sale. Its name is the product id without "qtz_".</summary>
public sealed class ExposeList : BundleInfo
{
    /// <summary>Discount in percent, without the sign.</summary>
    public string discountrate_tag = "";

    public string Product => "qtz_" + name;
}
