using Gildbrook.Contract.Shop;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby.Shop;

namespace Gildbrook.Game.Unused;

/// <summary>A package of jewels in <see cref="PopUpJewelStore"/>.</summary>
internal sealed class JewelItem : Box
{
    public const float Width = 372;
    public const float Height = 312;

    public JewelItem(string itemName, CashShopInfo jewels, Action<Purchase> buy)
        : base(itemName, size: (Width, Height))
    {
        var purchase = new Purchase($"{(EnumProductList)jewels.cid}", jewels.cash);
        Add(new Image("panel_row"));
        Add(new Box("Name", at: (0, 118), size: (330, 46))
        {
            new Label(LocalizationText.Show(itemName), Theme.HeadingSize, Theme.Ink) { SmallestSize = Theme.SmallestSize },
        });
        Add(new Box("Shelf", at: (0, 36), size: (340, 118)) { new Image("shop_shelf") });
        Add(new Box("Picture", at: (-86, 37), size: (110, 110)) { new Image(ItemPictures.OfJewels(jewels)) });
        Add(new Box("Count", at: (74, 42), size: (170, 64)) { new Label($"{jewels.cash}", 54, outline: Theme.OnTeal) });
        Add(new PlateButton($"Buy{purchase.Product}", Plate.Primary, purchase.PriceText, () => buy(purchase), at: (0, -88), width: 300));
    }
}
