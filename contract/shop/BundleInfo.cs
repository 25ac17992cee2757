using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Shop;

/// <summary>Fields shared by all offers of several items.</summary>
public abstract class BundleInfo : Bundle
{
    [ListKey]
    public int pid;
    public int package_type;
    public string name = "";
    public int unlock_level;

    // The last two places are neither shown nor granted.
    public int bundle_7_id;
    public int bundle_7_cnt;
    public int bundle_8_id;
    public int bundle_8_cnt;
}
