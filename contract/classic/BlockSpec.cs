namespace Gildbrook.Contract.Classic;

/// <summary>What one kind of piece or tile is like.</summary>
public sealed class BlockSpec
{
    public string code = "";

    /// <summary>What a collected piece counts as.</summary>
    public string goal_code = "";

    /// <summary>The piece's class.</summary>
    public string templateObject = "";
    public string default_layer_name = "";
    public int default_order_in_layer;

    /// <summary>It falls.</summary>
    public bool IsDropEnable;
    public bool ISMatchingBlock = true;

    /// <summary>A special that passes beside it damages it, once each.</summary>
    public bool ISWindPressure1;
    public bool CanBoomerangTarget = true;

    /// <summary>The tools that may be used on it; 0 fills up.</summary>
    public int[] AttackEnableHardItemList = new int[4];

    /// <summary>The effect that shows a block's end, by the block's code.</summary>
    public Dictionary<string, string> dicBreaakEffect = [];
}
