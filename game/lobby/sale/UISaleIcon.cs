using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Lobby.Sale;

/// <summary>Buttons that open the sale, with its remaining time.</summary>
public static class UISaleIcon
{
    /// <summary>Creates the button at the side of the lobby. The server may provide its picture.</summary>
    public static Box Build()
    {
        var button = new OfferButton("Sale", "icon_sale", OnClickSaleIcon, static () => SaleSystem.IsAbleToShowSale);
        button.Icon.Add(new DownloadTexture_Sale(SaleSystem.Info.icon_url));
        button.Add(new Countdown(static () => SaleSystem.RemainSeconds, left => button.Text = ShortTime.Write(left)));
        return button;
    }

    /// <summary>Creates the sign below the jewels in the top bar. It is visible only during the sale.</summary>
    public static Box BuildTag((float X, float Y) at)
    {
        var tag = new Box("OpenSale", anchor: Anchor.Fill)
        {
            new Image("panel_ribbon"),
            new Box("Text", at: (0, 4), size: (140, 40))
            {
                new Label(LocalizationText.Show("Sale_Tag"), 28, outline: Theme.OnRed) { SmallestSize = 18 },
            },
            new Button(OnClickSaleIcon) { ClickSound = SoundNames.SFX_Click },
        };
        return new Box("SaleTag", at, size: (204, 66), Anchor.TopLeft)
        {
            tag,
            new Countdown(static () => SaleSystem.IsAbleToShowSale ? SaleSystem.RemainSeconds : 0, left => tag.IsShown = left > 0),
        };
    }

    private static void OnClickSaleIcon() => OfferButton.OpenOnline(PopupSale.Build);
}
