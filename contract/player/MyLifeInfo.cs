namespace Gildbrook.Contract.Player;

public sealed class MyLifeInfo
{
    public int iid;
    public int item_cnt;

    /// <summary>Seconds of unlimited lives.</summary>
    public int expire_remain_time;
}
