using Gildbrook.Contract.Shop;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame.Popups;
using Gildbrook.Game.Lobby;

namespace Gildbrook.Game.Unused;

/// <summary>The older item shop with all bundles of an item. Levels use a smaller window with one bundle.</summary>
public sealed class PopUpIngameItemShop : PopUpForIngame
{
    private const int Bundles = 3;

    private readonly Label _txtDesc = Theme.Body("");
    private readonly BalanceCounter _jewels = new("Jewels", 260, "icon_jewel");
    private readonly Box _items = new("Items", at: (0, -60), size: (840, 540)) { new Column { Gap = 10 } };
    private WindowFrame _frame = null!;
    private int _itemID;

    private PopUpIngameItemShop()
    {
        for (int i = 0; i < Bundles; i++)
            _items.Add(ItemShopItem.Build());
    }

    public static SceneObject Build()
    {
        var popup = new PopUpIngameItemShop();
        popup._frame = new WindowFrame("Window", "", (1060, 930), popup.Close);
        popup._frame.Content.Add(new Box("Text", at: (0, -40), size: (780, 90), Anchor.Top) { popup._txtDesc });
        popup._frame.Content.Add(popup._items);
        return new Box("PopUpIngameItemShop")
        {
            popup._frame,
            popup,
            new Box("Balance", size: (Screen.Width, Screen.Height)) { popup._jewels },
        };
    }

    public void SetData(int iid, Action? action)
    {
        _itemID = iid;
        SetPopupClosedAction(action);
        _jewels.Show(DataManager.MyInfo.GetCash());
        ShopItemInfo info = DataManager.GameInfo.shopInfo.GetShopItemInfo(iid) ?? new ShopItemInfo { iid = iid };
        for (int i = 0; i < Bundles; i++)
        {
            ItemShopItem item = _items.Children[i].Get<ItemShopItem>()!;
            item.SetData(info, i);
            item.Bought += CloseIfOpen;
        }

        if (DataManager.GameInfo.GetItemInfoDesc(iid) is not { } description)
            return;

        _frame.Title.Text = LocalizationText.Show(description.name);
        _txtDesc.Text = LocalizationText.Show(description.item_desc);
    }

    public override void Close()
    {
        base.Close();
        if (PopUpIngameItemRewardAD.IsOffered)
            PopupManager.Instance.ShowPopup<PopUpIngameItemRewardAD>(PopUpIngameItemRewardAD.Build).SetData(_itemID);
    }
}
