namespace Gildbrook.Contract.Calls;

public sealed class Net_SaleExtra() : NetEvent(false, Enum_NetMessageType.sale_free, "/ev_sale/get_extra_reward");

public sealed class NetSaleExtraGet
{
    public bool result;
    public int error;
    public NetSaleExtraData data = new();
}

public sealed class NetSaleExtraData
{
    public NetSaleExtraReardData rewardInfo = new();
}

public sealed class NetSaleExtraReardData
{
    public int reward_id;
    public int reward_cnt;
}
