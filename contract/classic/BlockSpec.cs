namespace Gildbrook.Contract.Classic;

/// <summary>Properties of one kind of piece or tile.</summary>
public sealed class BlockSpec
{
    public string code = "";

    /// <summary>The goal code that a collected piece counts for.</summary>
    public string goal_code = "";

    /// <summary>Class of the piece.</summary>
    public string templateObject = "";
    public string default_layer_name = "";
    public int default_order_in_layer;

    /// <summary>Whether the piece falls.</summary>
    public bool IsDropEnable;
    public bool ISMatchingBlock = true;

    /// <summary>Whether the piece is damaged when a special breaks an ordinary block beside it. Each special does so once.</summary>
    public bool ISWindPressure1;
    public bool CanBoomerangTarget = true;

    /// <summary>The tools that work on the piece. Unused entries are 0.</summary>
    public int[] AttackEnableHardItemList = new int[4];

    /// <summary>The effect shown when a block is destroyed, by the block's code.</summary>
    public Dictionary<string, string> dicBreaakEffect = [];
}
