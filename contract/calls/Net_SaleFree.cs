namespace Gildbrook.Contract.Calls;

public sealed class Net_SaleFree() : NetEvent(false, Enum_NetMessageType.sale_free, "/ev_sale/get_free");

public sealed class NetSaleFreeGet
{
    public bool result;
    public int error;
    public NetSaleData data = new();
}

public sealed class NetSaleData
{
    public bool success;
}
