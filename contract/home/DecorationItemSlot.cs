using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Home;

/// <summary>A slot of a room, together with the player's choice for it.</summary>
public sealed class DecorationItemSlot : DecorationItemSlotInfo
{
    /// <summary>Version of the server's last change to this slot, or 0 for none.</summary>
    [JsonIgnore]
    public uint slotVersion;

    /// <summary>Index of the chosen item, or -1 when nothing is bought.</summary>
    [JsonIgnore]
    public int CurrnetSelectedItemIdx = -1;

    public bool IsPurchaced => CurrnetSelectedItemIdx >= 0;

    public uint SlotVersion => slotVersion == 0 ? 1 : slotVersion;
}
