using System.Text;
using Gildbrook.Contract.Shop;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Timing;
using Gildbrook.Game.Services.Store;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>A package at a high discount, available for a limited time.</summary>
public sealed class PopupSpecialOffer : PurchasePopup
{
    private const float PieceScale = 1.2f;
    private const int Columns = 3;

    private readonly Label _txtTime = Theme.Heading("");

    private PopupSpecialOffer(PackageSPOShopInfo package)
        : base(new Purchase($"{(EnumPackageSPOProductList)package.pid}", package.cash, package.GetItems()))
    {
    }

    public static SceneObject Build()
    {
        PackageSPOShopInfo package = Offers.SpecialOffer ?? new PackageSPOShopInfo();
        string host = LocalizationText.Show(DataManager.MyInfo.IsPaymentUser ? "character_m_key" : "character_f_key");
        string title = $"{LocalizationText.Show("SpecialOffer_Owner", host)} {LocalizationText.Show("SpecialOffer_Name")}";
        var popup = new PopupSpecialOffer(package);
        var frame = new WindowFrame("Window", title, (1180, 860), popup.Close);
        Box content = frame.Content;
        content.Add(new Box("Picture", at: (-330, 120), size: (320, 320)) { new Image("offer_special") });
        content.Add(new Box("Discount", at: (-330, -60), size: (220, 76))
        {
            new Image("panel_ribbon"),
            new Box("Text", at: (0, 5), size: (170, 50)) { new Label($"-{package.discountrate_tag}%", 38, outline: Theme.OnRed) },
        });
        content.Add(new Box("Jewel", at: (10, 240), size: (120, 120)) { new Image("icon_jewel") });
        content.Add(new Box("Jewels", at: (210, 240), size: (250, 104)) { new Label($"{package.cash}", 92, outline: Theme.OnTeal) });
        content.Add(popup.MakeItems());
        content.Add(new Box("Time", at: (150, -110), size: (560, 50)) { popup._txtTime });
        content.Add(MakeEarlierPrice(IAPManager.Instance.GetEarlierPriceText(popup.Purchase.Product, package.discountrate_tag)));
        content.Add(new PlateButton(
            "BuyOffer",
            Plate.Primary,
            popup.Purchase.PriceText,
            popup.Buy,
            at: (150, 65),
            width: 400,
            anchor: Anchor.Bottom));
        return new Box("PopupSpecialOffer") { frame, popup, new Countdown(static () => Offers.SpecialOfferTimeLeft, popup.ShowTime) };
    }

    private static Box MakeEarlierPrice(string price) => new("Earlier price", at: (-190, 70), size: (200, 60), Anchor.Bottom)
    {
        new Label(price, 46, Theme.PaleInk),
        new Box("Line", size: (130, 7)) { new Image(Picture.White) { Tint = Theme.Coral } },
    };

    private Box MakeItems()
    {
        int rows = (Purchase.Items.Length + Columns - 1) / Columns;
        var items = new Box("Items", at: (150, 60), size: (480, 20 + (rows * PackageItemPiece.Height * PieceScale)))
        {
            new Image("panel_well"),
            new Grid(Columns, PackageItemPiece.Width * PieceScale, PackageItemPiece.Height * PieceScale)
            {
                Margin = new Margin(10),
                IsCentred = true,
            },
        };
        foreach (ItemAmount item in Purchase.Items)
            items.Add(new PackageItemPiece(item) { LocalScale = new Vector3(PieceScale, PieceScale, 1) });
        return items;
    }

    private void ShowTime(int left)
    {
        StringBuilder time = TimeManager.parseDayHourMinSec(Math.Max(left, 0), new StringBuilder());
        _txtTime.Text = $"{LocalizationText.Show("SpecialOffer_Ends")} {time}";
    }

    protected override void OnBought() => TimeManager.RefreshTime(DefineValues.SPECIAL_OFFER_TIMER, 0);
}
