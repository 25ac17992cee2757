using Gildbrook.Contract.Events;

namespace Gildbrook.Contract.Calls;

public sealed class Net_SelectEpisodeSlot() : NetEvent(true, Enum_NetMessageType.select_episode_slot, CareerPath)
{
    public const string CareerPath = "/episode/save";
    public const string LimitedTimePath = "/episode_period/save";

    /// <summary>The slot's id times 10, plus the number of the chosen item from 1.</summary>
    public int itemID;

    /// <summary>True when the item is bought. Choosing another item later is free.</summary>
    public bool isPurchase;
    public uint slot_version;
}

public sealed class Net_SelectEpisodeSlot_Result : Net_ResultBase
{
    public Data data = new();

    public sealed class Data
    {
        public int remain_coin;
        public PeroidEpisodeSpec periodEpisodeInfo = new();
    }
}
