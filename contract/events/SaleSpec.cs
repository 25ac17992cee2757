namespace Gildbrook.Contract.Events;

/// <summary>The sale that runs for a player. Without time left there is none.</summary>
public sealed class SaleSpec
{
    /// <summary>Seconds, at the time of the reply.</summary>
    public int remain_time;

    /// <summary>The free gift, then two packages.</summary>
    public List<ExposeList> expose_list = [];
    public string expose_group = "";
    public List<PurchaseList> purchase_list = [];

    /// <summary>Level tries after which the sale opens by itself.</summary>
    public int expose_playcount;

    /// <summary>Addresses of pictures.</summary>
    public string title_url = "";
    public string bg_url = "";
    public string icon_url = "";
    public string illust_url = "";
    public string tag_url = "";
    public int unlock_level;
}

/// <summary>An offer already taken.</summary>
public sealed class PurchaseList
{
    public int pay_id;
}
