using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Payment;

/// <summary>Everything that costs jewels asks here first.</summary>
public static class PaymentManager
{
    /// <summary>False when the player has too few: he is in the jewel shop then.</summary>
    public static bool CheckJewel(int price)
    {
        if (DataManager.MyInfo.IsEnoughToSpendCash(price))
            return true;

        PopUpJewelShop();
        return false;
    }

    public static void PopUpJewelShop()
    {
        PopupLibrary library = PopupLibrary.Instance!;
        PopupTemplate? shop = GlobalFunctions.IsOffline ? library.PopUpConnectionLost : library.PopUpJewelStore;
        if (shop is not null)
            PopupManager.Instance.ShowPopup(shop);
    }
}
