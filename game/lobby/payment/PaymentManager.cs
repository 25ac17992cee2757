using Gildbrook.Contract.Calls;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Lobby.Sale;
using Gildbrook.Game.Lobby.Shop;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Lobby.Payment;

/// <summary>Everything that costs jewels is paid here.</summary>
public sealed class PaymentManager : Singleton<PaymentManager>
{
    /// <summary>Promised to the server, which has not answered yet. Nothing else can be bought with it.</summary>
    private int _reserved;

    /// <summary>False when the player has too few: he is in the jewel shop then.</summary>
    public static bool CheckJewel(int price)
    {
        if (DataManager.MyInfo.IsEnoughToSpendCash(Instance._reserved + price))
            return true;

        PopUpJewelShop();
        return false;
    }

    /// <inheritdoc cref="Pay(Enum_JewelUseType, int, Action{Action{bool}}, Action, Action?)"/>
    public static void Pay(Enum_JewelUseType use, int price, Action onPaid, Action? onNotPaid = null) =>
        Pay(use, price, onAnswer => NetworkMessageFunctions.Net_UseJewel(use, price, onAnswer), onPaid, onNotPaid);

    /// <summary>Keeps the price back and all input away until the purchase stands or has been refused.</summary>
    /// <param name="ask">Sends the call that takes the price, and passes its answer on.</param>
    /// <param name="onPaid">Gives what was bought.</param>
    /// <param name="onNotPaid">Nothing has changed.</param>
    public static void Pay(Enum_JewelUseType use, int price, Action<Action<bool>> ask, Action onPaid, Action? onNotPaid = null)
    {
        if (!CheckJewel(price))
        {
            onNotPaid?.Invoke();
            return;
        }

        Instance._reserved += price;
        UILoadingBlocker.Instance.WaitForAnswer();
        ask(isPaid =>
        {
            Instance._reserved -= price;
            UILoadingBlocker.Instance.CloseLoadingBlocker();
            if (isPaid)
                AppEventManager.AppEvent_JEWEL_CONSUMED(use, price);
            (isPaid ? onPaid : onNotPaid)?.Invoke();
            UILobbyMain.UpdateTopUIInfo();
        });
    }

    /// <summary>The starter pack comes first where it is on offer; the shop follows when it closes.</summary>
    /// <param name="withSale">A running sale comes before both.</param>
    public static void PopUpJewelShop(bool withSale = false)
    {
        AppEventManager.AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType.Jewel);
        if (GlobalFunctions.IsOffline)
        {
            NoticePopup.ShowConnectionLost();
            return;
        }

        List<Func<SceneObject>> popups = [PopUpProductStore.Build];
        if (DataManager.Instance.IsAbleToOpenStarterPack())
            popups.Add(OfferPopup.BuildStarterPack);
        if (withSale && SaleSystem.IsAbleToShowSale)
            popups.Add(PopupSale.Build);
        PopupManager.Instance.ShowPopup(popups[^1]);
        // The newest of those that wait opens first.
        foreach (Func<SceneObject> popup in popups[..^1])
            PopupManager.Instance.ShowPopup(popup, showAfterActiveIsClosed: true);
    }

    protected override void OnCreated() => SceneController.Restarting += ForgetReserved;

    protected override void OnDestroyed()
    {
        SceneController.Restarting -= ForgetReserved;
        base.OnDestroyed();
    }

    /// <summary>Whoever waits for an answer is gone.</summary>
    private void ForgetReserved() => _reserved = 0;
}
