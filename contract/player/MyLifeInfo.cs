namespace Gildbrook.Contract.Player;

public sealed class MyLifeInfo
{
    public int iid;
    public int item_cnt;

    /// <summary>Remaining seconds of unlimited lives.</summary>
    public int expire_remain_time;
}
