namespace Gildbrook.Contract.Shop;

/// <summary>
/// The products that the shop recommends to players whose average payment is in this range. The range includes both
/// ends.
/// </summary>
public sealed class ShopLineUp
{
    public int cid;
    public float cond_from;
    public float cond_to;

    /// <summary>Numbers of the jewel products, separated by commas.</summary>
    public string cids = "";
    public string pids = "";
}

/// <inheritdoc cref="ShopLineUp"/>
public sealed class ShopSPOLineUp
{
    public int cid;
    public float cond_from;
    public float cond_to;

    /// <summary>Number of a special offer.</summary>
    public string pids = "";
}
