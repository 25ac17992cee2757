using System.Collections.Frozen;

namespace Gildbrook.Classic.Effects;

/// <summary>How long each effect plays, in seconds of game time.</summary>
public static class EffectTimes
{
    /// <summary>Until it is given back.</summary>
    public const float Stays = float.PositiveInfinity;

    /// <summary>"{c}" stands for each colour, "{d}" for each direction, "{5-1}" for each of these numbers.</summary>
    private static readonly (string Effect, string Trigger, float Seconds)[] _table =
    [
        ("FX_BlockTouch", "", Stays),
        ("FX_BlockSwap", "", 0.2f),
        ("FX_BlockSwapmis", "", 0.2f),
        ("FX_BlockBreak_{c}", "", 0.5f),
        ("FX_Hint", "Hint_{c}", 1.6f),
        ("FX_Hint", "Hint_R0_{c}", 1.6f),
        ("FX_Hint", "Hint_R1_{c}", 1.6f),
        ("FX_Hint", "Hint_T_{c}", 1.6f),
        ("FX_Hint", "Hint_B_{c}", 1.6f),
        ("FX_Hint", "Hint_W_b", 1.6f),
        ("FX_Hint", "Hint_B_Valentain", 1.6f),
        ("FX_Block_R", "Block_R_{c}a", 0.4f),
        ("FX_Block_R", "Block_R0_{c}b", 0.6f),
        ("FX_Block_R", "Block_R1_{c}b", 0.6f),
        ("FX_Block_T", "Block_T_{c}a", 0.4f),
        ("FX_Block_T", "Block_T_{c}b", 0.6f),
        ("FX_Block_B", "Block_B_{c}a", 0.4f),
        ("FX_Block_B", "Block_B_{c}b", 0.6f),
        ("FX_Block_W", "Block_Wa", Stays),
        ("FX_Block_W", "Block_Wc", 0.5f),
        ("FX_Block_W", "Block_Wc_{c}", 0.4f),
        ("FX_Block_W", "Block_W_{c}b", 0.5f),
        ("FX_Block_RAction", "Block_RAction0_{c}", 0.45f),
        ("FX_Block_RAction", "Block_RAction1_{c}", 0.45f),
        ("FX_Block_TActionA", "Block_TActionA1_{c}", 1.1f),
        ("FX_Block_TActionA", "Block_TActionA2_{c}", 0.5f),
        ("FX_Block_TActionB", "Block_TActionB1_{c}", 0.9f),
        ("FX_Block_TActionB", "Block_TActionB2_{c}", Stays),
        ("FX_Block_WActionTail", "", Stays),
        ("FX_Block_WActionBIlde_tidemoor", "Block_WActionBIlde{c}", Stays),
        ("FX_Block_WActionBIlde_tidemoor", "Block_WActionBIldeB{c}", Stays),
        ("FX_Block_WActionBIlde_tidemoor", "Block_WActionBIldeR0{c}", Stays),
        ("FX_Block_WActionBIlde_tidemoor", "Block_WActionBIldeR1{c}", Stays),
        ("FX_Block_WActionBIlde_tidemoor", "Block_WActionBIldeT{c}", Stays),
        ("FX_Block_BAction", "Block_BAction_{c}", 0.74f),
        ("FX_Block_RxR", "Block_RxR_{d}", 0.72f),
        ("FX_Block_TxT", "Block_TxT_{d}", 0.8f),
        ("FX_Block_BxB", "Block_BxB_{d}", 1.05f),
        ("FX_Block_WxW", "Block_WxW_{d}", 1.18f),
        ("FX_Block_RxT", "Block_RxT_{d}", 1.36f),
        ("FX_Block_RxTAction", "Block_RxTAction_{c}", 2.5f),
        ("FX_Block_TxTAction", "Block_TxTAction{c}", 0.7f),
        ("FX_Block_WxWAction", "Block_WxWAction_LR", 3.28f),
        ("FX_Block_WxWAction", "Block_WxWAction_UD", 3.28f),
        ("FX_WoodB", "", 0.9f),
        ("FX_BrickA", "", 0.8f),
        ("FX_BrickB", "", 0.8f),
        ("FX_Stainless", "Stainless2", 0.4f),
        ("FX_Stainless", "Stainless1", 0.5f),
        ("FX_Popcorn", "popcorn_lv{5-1}", 0.5f),
        ("FX_CushionA", "", 1.1f),
        ("FX_CushionB", "", 0.66f),
        ("FX_CushionC", "", Stays),
        ("FX_Plumeria", "Plumeria{6-1}", 0.5f),
        ("FX_Plumeria", "Plumeria{3-1}_1", 0.5f),
        ("FX_PlumeriaCollect", "PlumeriaCollect1", 0.4f),
        ("FX_Acrylic", "Acrylic2", 0.35f),
        ("FX_Acrylic", "Acrylic1", 0.45f),
        ("FX_Bubble", "BubblePop_A", 0.5f),
        ("FX_Bubble", "BubbleDrop", Stays),
        ("FX_Bubble", "BubbleDropEnd", 0.3f),
        ("FX_Tick", "Tick4", 0.4f),
        ("FX_Tick", "Tick3", 0.4f),
        ("FX_Tick", "Tick2", 0.4f),
        ("FX_Tick", "Tick1", 0.6f),
        ("FX_Bringdown", "Bringdown01", 0.7f),
        ("FX_Bringdown", "Bringdown02", Stays),
        ("FX_IceTile", "", 0.8f),
        ("FX_Sofa_tidemoor", "SofaA_Y{3-1}", 1.47f),
        ("FX_Sofa_tidemoor", "SofaB_G{2-1}", 1.47f),
        ("FX_Splashmode", "", 0.5f),
        ("FX_Pipe", "", Stays),
        ("FX_PipeB", "", Stays),
        ("FX_Generator", "", Stays),
        ("FX_BringdownWater", "", Stays),
        ("FX_ItemHammer", "", 0.7f),
        ("FX_ItemDrill", "", 1.63f),
        ("FX_ItemVacuum", "", 1.63f),
        ("FX_ItemBomb", "", 2.2f),
        ("FXPartyTimeBoosterBoxTemplate", "", 1.4f),
        ("FXPartyTimeBoosterTailTemplate", "", 1.8f),
        ("FX_IngameItem3Move", "", 0.8f),
        ("FX_IngameItem5Move", "", 0.8f),
        ("FX_MovesUp_Stars", "", 0.8f),
        ("FX_5moveLeft", "", 2),
        ("FX_ShuffleText", "", 1.5f),
        ("FX_GoalCollect", "", 0.7f),
    ];

    private static readonly FrozenDictionary<(string Effect, string Trigger), float> _times = _table
        .SelectMany(static row => Expand(row.Effect, row.Trigger).Select(names => (names, row.Seconds)))
        .ToFrozenDictionary(static row => row.names, static row => row.Seconds);

    public static IEnumerable<(string Effect, string Trigger)> All => _times.Keys;

    /// <summary>An effect that isn't known is over at once.</summary>
    public static float Of(string effect, string trigger)
    {
        if (_times.TryGetValue((effect, trigger), out float seconds))
            return seconds;

        App.Current.Log.ErrorOnce($"The effect {effect} has no trigger \"{trigger}\".");
        return 0;
    }

    private static IEnumerable<(string Effect, string Trigger)> Expand(string effect, string trigger)
    {
        string all = effect + trigger;
        int start = all.IndexOf('{', StringComparison.Ordinal);
        if (start < 0)
            return [(effect, trigger)];

        string sign = all[start..(all.IndexOf('}', StringComparison.Ordinal) + 1)];
        IEnumerable<string> values = sign switch
        {
            "{c}" => Enumerable.Range(1, 7).Select(static number => $"b{number}"),
            "{d}" => ["U", "D", "L", "R"],
            _ => Enumerable.Range(1, sign[1] - '0').Select(static number => $"{number}"),
        };
        return values.Select(value => (effect.Replace(sign, value, StringComparison.Ordinal), trigger.Replace(sign, value, StringComparison.Ordinal)));
    }
}
