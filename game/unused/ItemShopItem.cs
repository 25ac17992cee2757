using Gildbrook.Contract.Shop;
using Gildbrook.Engine.Logging;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby.Shop;

namespace Gildbrook.Game.Unused;

/// <summary>A row of the older item shop: one bundle of an item for jewels.</summary>
public sealed class ItemShopItem : Component
{
    private readonly Image _icon = new() { KeepsShape = true };
    private readonly Label _txtCount = new("", Theme.ButtonSize, Theme.Ink);
    private readonly PlateButton _buy;
    private ShopItemInfo _itemInfo = new();
    private int _bundleID;

    private ItemShopItem() =>
        _buy = new PlateButton("Buy", Plate.Primary, LocalizationText.Show("Common_Button_Buy"), Buy, at: (160, 6), width: 420);

    /// <summary>Raised when the player has bought the bundle.</summary>
    public event Action? Bought;

    public static Box Build() => new ItemShopItem().MakeRow();

    /// <param name="index">0 for the smallest bundle, up to 2.</param>
    public void SetData(ShopItemInfo info, int index)
    {
        _itemInfo = info;
        _icon.PictureName = ItemPictures.Of(info.iid);
        if (info.GetBundle(index + 1) is not { } bundle)
            return;

        _bundleID = index + 1;
        _txtCount.Text = $"x{bundle.Count}";
        _buy.Price = bundle.Price;
    }

    private Box MakeRow() => new("Bundle", size: (820, 170))
    {
        this,
        new Image("panel_row"),
        new Box("Icon", at: (-320, 6), size: (120, 120)) { _icon },
        new Box("Count", at: (-195, 6), size: (130, 70)) { _txtCount },
        _buy,
    };

    private void Buy() => ItemPurchase.Buy(_itemInfo, _bundleID, () => Bought.Raise(App.Log));
}
