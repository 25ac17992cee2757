namespace Gildbrook.Contract.Calls;

public sealed class Net_IngameItemUse() : NetEvent(true, Enum_NetMessageType.ingame_item_use, "/item/use")
{
    public int iid;
}
