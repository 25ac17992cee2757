using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Home;

public class AlteredDecorationItemSlotInfoToSave() : DataContainerBase("cacheAlteredDecorationSlotInfo.dat")
{
    /// <summary>At most one entry per slot id.</summary>
    public AlteredDecorationItemSlotInfo[] listAlteredSlots = [];
}
