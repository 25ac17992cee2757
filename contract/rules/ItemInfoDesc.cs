using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Rules;

public sealed class ItemInfoDesc
{
    [ListKey]
    public int iid;

    /// <summary>Text key of the description.</summary>
    public string item_desc = "";
    public string name = "";

    /// <summary>The first level at which the item can be used or bought.</summary>
    public int unlock_level;
}
