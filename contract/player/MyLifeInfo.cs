namespace Gildbrook.Contract.Player;

public sealed class MyLifeInfo
{
    public int iid;
    public int item_cnt;

    /// <summary>Seconds of unlimited lives.</summary>
    public int expire_remain_time;

    public int IID => iid;
    public int ItemCount => item_cnt;
    public int ExpireRemainTime => expire_remain_time;
}
