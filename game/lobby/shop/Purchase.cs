using Gildbrook.Contract.Shop;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Lobby.Rewards;
using Gildbrook.Game.Services.Analytics;
using Gildbrook.Game.Services.Store;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>A product of the store and what it gives. The server books the same from the same tables.</summary>
public sealed record Purchase(string Product, int Jewels, params ItemAmount[] Items)
{
    private static readonly PopupTemplate _failedPopup = new("PurchaseFailed", NoticePopup.BuildPurchaseFailed);

    /// <summary>What events call it; those without a kind are told less of.</summary>
    public string? Kind { get; init; }

    public Enum_Purchase_Access_Type AccessType { get; init; } = Enum_Purchase_Access_Type.CLICK_ICON;

    public string PriceText => IAPManager.Instance.GetPriceText(Product);

    /// <summary>Leads the player through the store and gives him what he has paid for, also when he has left the screen.</summary>
    public void Buy(Action onBought)
    {
        if (GlobalFunctions.IsOffline)
        {
            NoticePopup.ShowConnectionLost();
            return;
        }

        UILoadingBlocker.Instance.ShowLoadingBlocker(bHideLoadingAnimation: true);
        IAPManager.Instance.Buy(Product, result =>
        {
            UILoadingBlocker.Instance.CloseLoadingBlocker();
            if (result == PurchaseResult.Bought)
            {
                Grant();
                onBought();
            }
            else if (result == PurchaseResult.Failed)
            {
                PopupManager.Instance.ShowPopup(_failedPopup);
            }
        });
    }

    private void Grant()
    {
        DataManager.MyInfo.EarnCash(Jewels);
        ItemGrant.Give(Items);
        DataManager.StatisticInfo.UpdatePurchaseInfo(Jewels);
        AppEventManager.AppEvent_PURCHASE_STEP(Product, IAP_PURCHASE_STEP.PURCHASE_SUCCESS);
        AppEventManager.AppEvent_PURCHASES(Jewels, Product, AccessType);
        if (Kind is not null)
            AppEventManager.AppEvent_JEWEL_PURCHASED_M(Product, Kind, Jewels, "N/A");
        DataManager.Instance.SaveProgress();
        UILobbyMain.UpdateTopUIInfo();
        UILobbyMain.PlayJewelObtainEffect(Jewels);
    }
}
