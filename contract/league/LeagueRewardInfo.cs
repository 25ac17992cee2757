using Gildbrook.Contract.Shop;

namespace Gildbrook.Contract.League;

/// <summary>The reward for one place in the ranking.</summary>
public sealed class LeagueRewardInfo
{
    public int league_type;
    public int rank;

    /// <summary>Kind of reward box, from 1.</summary>
    public int reward_type;
    public int reward_1;
    public int reward_1_num;
    public int reward_2;
    public int reward_2_num;
    public int reward_3;
    public int reward_3_num;
    public int reward_4;
    public int reward_4_num;
    public int reward_5;
    public int reward_5_num;
    public int reward_6;
    public int reward_6_num;
    public int reward_7;
    public int reward_7_num;

    public ItemAmount[] GetItems() => ItemAmount.List(
        new(reward_1, reward_1_num), new(reward_2, reward_2_num), new(reward_3, reward_3_num), new(reward_4, reward_4_num),
        new(reward_5, reward_5_num), new(reward_6, reward_6_num), new(reward_7, reward_7_num));
}
