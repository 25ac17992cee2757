namespace Gildbrook.Game.Ingame;

/// <summary>In the corner of a slot: how many the player has left, or a plus where there are none to take.</summary>
internal sealed class StockBadge : Box
{
    private readonly Label _count = new("", 34, Color.White, Theme.OnGreen) { SmallestSize = 20 };
    private readonly Box _badge;
    private readonly Box _plus;

    public StockBadge((float X, float Y) at)
        : base("Stock", at, size: (0, 0))
    {
        Add(_badge = new Box("Badge", size: (66, 70)) { new Image("badge_count") { TakesPointer = false }, new Box("Count", at: (0, 2), size: (48, 44)) { _count } });
        Add(_plus = new Box("Plus", size: (66, 66)) { new Image("button_plus") { TakesPointer = false } });
    }

    /// <param name="isInStock">The last one may be chosen already: then none is left, but none has to be bought.</param>
    public void Set(int left, bool isInStock)
    {
        _count.Text = $"{left}";
        _badge.IsShown = isInStock;
        _plus.IsShown = !isInStock;
    }
}
