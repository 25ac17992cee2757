using Gildbrook.Contract.Shop;

namespace Gildbrook.Contract.Home;

/// <summary>A reward box of a limited-time room.</summary>
public sealed class PeriodEpisodeRewardSpec
{
    public int step;

    /// <summary>Number of furnished slots that opens the box.</summary>
    public int object_count;
    public int reward_type_1;
    public int reward_num_1;
    public int reward_type_2;
    public int reward_num_2;
    public int reward_type_3;
    public int reward_num_3;

    public ItemAmount[] GetItems() => ItemAmount.List(
        new(reward_type_1, reward_num_1), new(reward_type_2, reward_num_2), new(reward_type_3, reward_num_3));
}
