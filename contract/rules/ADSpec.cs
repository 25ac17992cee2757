using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Rules;

/// <summary>When an ad may be offered at one place.</summary>
public sealed class ADSpec
{
    [ListKey]
    public SPEC_AD_ID aid;
    public int ad_type;

    /// <summary>The place is open only when this is 1.</summary>
    public int ad_activation;
    public int is_reward_ad;
    public int unlock_level;
    public int cooltime;
    public int reg_since_ago;
    public int reg_since_after;

    /// <summary>Views in 24 hours, 0 for no limit.</summary>
    public int view_limit;

    /// <summary>Level results between two interstitials.</summary>
    public int clear_count;
    public string exclude_country = "";

    /// <summary>1: also to players who have paid.</summary>
    public int shown_to_payer;
}

public enum SPEC_AD_ID
{
    LIFE_ZERO = 1,
    START_3_MOVE = 2,
    LEVEL_FAIL_MOVE_3 = 3,
    COIN_50_PERCENT = 4,
    INTERSTITIAL_LEVEL_COUNT_2 = 5,
    INTERSTITIAL_LEVEL_FAIL_COUNT_2 = 6,
}
