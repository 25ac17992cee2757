namespace Gildbrook.Contract.Shop;

/// <summary>Jewels and items that are granted together.</summary>
public abstract class Bundle
{
    public int cash;
    public int bundle_1_id;
    public int bundle_1_cnt;
    public int bundle_2_id;
    public int bundle_2_cnt;
    public int bundle_3_id;
    public int bundle_3_cnt;
    public int bundle_4_id;
    public int bundle_4_cnt;
    public int bundle_5_id;
    public int bundle_5_cnt;
    public int bundle_6_id;
    public int bundle_6_cnt;

    public ItemAmount[] GetItems() => ItemAmount.List(
        new(bundle_1_id, bundle_1_cnt), new(bundle_2_id, bundle_2_cnt), new(bundle_3_id, bundle_3_cnt),
        new(bundle_4_id, bundle_4_cnt), new(bundle_5_id, bundle_5_cnt), new(bundle_6_id, bundle_6_cnt));
}
