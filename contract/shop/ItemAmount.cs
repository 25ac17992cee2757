namespace Gildbrook.Contract.Shop;

/// <summary>A number of lives (18), seconds of unlimited lives (19 to 21) or a count of any other item.</summary>
public readonly record struct ItemAmount(int Id, int Count)
{
    public bool IsLife => Id == 18;

    public bool IsUnlimitedLife => Id is >= 19 and <= 21;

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
