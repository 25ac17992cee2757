using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Lobby.Sale;

/// <summary>The sale at the side of the lobby, with the time that it has left.</summary>
public static class UISaleIcon
{
    public static Box Build()
    {
        var button = new OfferButton("Sale", "icon_sale", OnClickSaleIcon, static () => SaleSystem.IsAbleToShowSale);
        button.Add(new Countdown(static () => SaleSystem.RemainSeconds, left => button.Text = GlobalFunctions.GetTimeString(left)));
        return button;
    }

    private static void OnClickSaleIcon()
    {
        PopupLibrary library = PopupLibrary.Instance!;
        PopupManager.Instance.ShowPopup((GlobalFunctions.IsOffline ? library.PopUpConnectionLost : library.PopupSale)!, showAfterActiveIsClosed: true);
    }
}
