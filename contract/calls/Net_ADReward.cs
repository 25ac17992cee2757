namespace Gildbrook.Contract.Calls;

/// <summary>An item earned by watching an ad.</summary>
public sealed class Net_ADReward() : NetEvent(true, Enum_NetMessageType.ad_reward, "/ad/get_reward")
{
    public int reward_id;
    public int reward_num;
}

public sealed class Net_ADRewardResult : Net_ResultBase
{
    public Data data = new();

    public sealed class Data
    {
        public int remain_item;
    }
}
