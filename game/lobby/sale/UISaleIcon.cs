using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Sale;

/// <summary>The sale at the side of the lobby, with the time that it has left.</summary>
public sealed class UISaleIcon : Component, ILateStep
{
    private readonly OfferButton _button = new("Sale", "icon_sale", OnClickSaleIcon, static () => SaleSystem.IsAbleToShowSale);
    private int _shownSeconds;

    public static Box Build()
    {
        var icon = new UISaleIcon();
        icon._button.Add(icon);
        return icon._button;
    }

    public void LateStep(float seconds)
    {
        int left = SaleSystem.RemainSeconds;
        if (left == _shownSeconds)
            return;

        _shownSeconds = left;
        _button.Text = GlobalFunctions.GetTimeString(left);
    }

    private static void OnClickSaleIcon()
    {
        PopupLibrary library = PopupLibrary.Instance!;
        PopupManager.Instance.ShowPopup((GlobalFunctions.IsOffline ? library.PopUpConnectionLost : library.PopupSale)!, showAfterActiveIsClosed: true);
    }
}
