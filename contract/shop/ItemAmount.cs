namespace Gildbrook.Contract.Shop;

/// <summary>An item and its amount: a number of items, or the seconds of unlimited lives.</summary>
public readonly record struct ItemAmount(int Id, int Count)
{
    public const int Life = 18;
    public const int FirstUnlimitedLife = 19;
    public const int LastUnlimitedLife = 21;

    public bool IsLife => Id == Life;

    public bool IsUnlimitedLife => Id is >= FirstUnlimitedLife and <= LastUnlimitedLife;

    /// <summary>Returns the items of a package without its empty places.</summary>
    public static ItemAmount[] List(params ReadOnlySpan<ItemAmount> places)
    {
        List<ItemAmount> filled = [];
        foreach (ItemAmount place in places)
        {
            if (place.Count != 0)
                filled.Add(place);
        }
        return [.. filled];
    }
}
