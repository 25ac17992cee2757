namespace Gildbrook.Contract.Home;

/// <summary>A slot whose price or order was changed on the server after its room was published.</summary>
public sealed class AlteredDecorationItemSlotInfo
{
    public int slotID;
    public int price;
    public int priority_1;
    public int priority_2;

    /// <summary>Later changes have higher versions.</summary>
    public uint version;
}
