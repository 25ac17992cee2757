namespace Gildbrook.Game.Framework;

/// <summary>What something costs in jewels, on a little ribbon over its button.</summary>
public sealed class PriceTag : Box
{
    private readonly Label _price = Theme.Counter("");

    public PriceTag((float X, float Y) at)
        : base("Price", at, size: (190, 76))
    {
        Add(new Image("panel_counter") { TakesPointer = false });
        Add(new Box("Jewel", at: (8, 0), size: (72, 72), Anchor.Left) { new Image("icon_jewel") { TakesPointer = false } });
        Add(new Box("Count", at: (24, 2), size: (120, 56)) { _price });
    }

    public int Price
    {
        set => _price.Text = $"{value}";
    }
}
