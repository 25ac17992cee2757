using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Home;

/// <summary>A slot with what the player has chosen for it.</summary>
public sealed class DecorationItemSlot : DecorationItemSlotInfo
{
    /// <summary>Of the server's last change to this slot, 0 for none.</summary>
    [JsonIgnore]
    public uint slotVersion;

    /// <summary>-1 while nothing is bought.</summary>
    [JsonIgnore]
    public int CurrnetSelectedItemIdx = -1;

    public bool IsPurchaced => CurrnetSelectedItemIdx >= 0;

    public uint SlotVersion => slotVersion == 0 ? 1 : slotVersion;
}
