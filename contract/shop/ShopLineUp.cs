namespace Gildbrook.Contract.Shop;

/// <summary>What the store recommends to players with an average payment in this range, both ends included.</summary>
public sealed class ShopLineUp
{
    public int cid;
    public float cond_from;
    public float cond_to;

    /// <summary>Numbers joined by commas, here and below.</summary>
    public string cids = "";
    public string pids = "";
}

/// <inheritdoc cref="ShopLineUp"/>
public sealed class ShopSPOLineUp
{
    public int cid;
    public float cond_from;
    public float cond_to;

    /// <summary>The number of one special offer.</summary>
    public string pids = "";
}
