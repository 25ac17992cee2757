using Gildbrook.Contract.Shop;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Lobby.Shop;

namespace Gildbrook.Game.Unused;

/// <summary>The older jewel shop, which sells only jewels. Players see <see cref="PopUpProductStore"/>.</summary>
public sealed class PopUpJewelStore : StorePopup
{
    private const float Gap = 20;
    private const int Columns = 3;

    private static readonly string[] _productNameList =
    [
        "shop_text_jewels", "shop_text_stackofjewels", "shop_text_pocketofjewels", "shop_text_bagofjewels", "shop_text_boxofjewels",
        "shop_text_safeofjewels",
    ];

    private PopUpJewelStore()
    {
    }

    public static SceneObject Build()
    {
        var popup = new PopUpJewelStore();
        var frame = new WindowFrame("Window", LocalizationText.Show("Shop_Title"), (1360, 880), popup.Close);
        var products = new Box("Products", anchor: Anchor.Fill)
        {
            new Grid(Columns, JewelItem.Width, JewelItem.Height) { Gap = new Vector2(Gap) },
        };
        foreach ((string name, CashShopInfo jewels) in _productNameList.Zip(DataManager.GameInfo.shopInfo.shopCashList))
            products.Add(new JewelItem(name, jewels, popup.Buy));
        frame.Content.Add(products);
        return popup.Place(frame);
    }
}
