namespace Gildbrook.Contract.Shop;

/// <summary>A number of lives, seconds of unlimited lives or a count of any other item.</summary>
public readonly record struct ItemAmount(int Id, int Count)
{
    public const int Life = 18;
    public const int FirstUnlimitedLife = 19;
    public const int LastUnlimitedLife = 21;

    public bool IsLife => Id == Life;

    public bool IsUnlimitedLife => Id is >= FirstUnlimitedLife and <= LastUnlimitedLife;

    /// <summary>Leaves out the empty places of a package.</summary>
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
