namespace Gildbrook.Game.Ingame;

/// <summary>The number in the corner of a slot, or a plus when the item has to be bought.</summary>
internal sealed class StockBadge : Box
{
    private readonly Label _count = new("", 34, Color.White, Theme.OnGreen) { SmallestSize = 20 };
    private readonly Box _badge;
    private readonly Box _plus;

    public StockBadge((float X, float Y) at)
        : base("Stock", at, size: (0, 0))
    {
        Add(_badge = new Box("Badge", size: (66, 70))
        {
            new Image("badge_count") { TakesPointer = false },
            new Box("Count", at: (0, 2), size: (48, 44)) { _count },
        });
        Add(_plus = new Box("Plus", size: (66, 66)) { new Image("button_plus") { TakesPointer = false } });
    }

    /// <param name="isInStock">True also when the last one was already chosen, so that none has to be bought.</param>
    public void Set(int left, bool isInStock)
    {
        _count.Text = $"{left}";
        _badge.IsShown = isInStock;
        _plus.IsShown = !isInStock;
    }
}
