using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Home;

public class AlteredDecorationItemSlotInfoToSave() : DataContainerBase("cacheAlteredDecorationSlotInfo.dat")
{
    /// <summary>One for each slot id.</summary>
    public AlteredDecorationItemSlotInfo[] listAlteredSlots = [];
}
