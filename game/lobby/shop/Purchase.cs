using Gildbrook.Contract.Shop;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Lobby.Rewards;
using Gildbrook.Game.Services.Analytics;
using Gildbrook.Game.Services.Store;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>Where a product is sold. Each place has its own statistics and events.</summary>
public enum PlaceOfSale
{
    Shop,

    /// <summary>A window for one product, which counts for the purchase statistics.</summary>
    Offer,

    /// <summary>The sale, which sends no events.</summary>
    Sale,
}

/// <summary>A product of the store and what it gives. The server books the same from the same tables.</summary>
public sealed record Purchase(string Product, int Jewels, params ItemAmount[] Items)
{
    public PlaceOfSale Place { get; init; }

    /// <summary>The product's kind in events. Null for products without an event of their own.</summary>
    public string? Kind { get; init; }

    public Enum_Purchase_Access_Type AccessType { get; init; } = Enum_Purchase_Access_Type.CLICK_ICON;

    /// <summary>Whether the player had to ask for more products to see it, where there are more.</summary>
    public string ClickMore { get; init; } = "N/A";

    public string PriceText => IAPManager.Instance.GetPriceText(Product);

    /// <summary>Leads the player through the store and gives him what he has paid for, also when he has left the screen.</summary>
    /// <param name="window">Gives way to the notice when there is no connection.</param>
    public void Buy(Action onBought, PopupBase? window = null)
    {
        if (GlobalFunctions.IsOffline)
        {
            NoticePopup.ShowConnectionLost(showAfterActiveIsClosed: window is not null);
            window?.Close();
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
                PopupManager.Instance.ShowPopup(NoticePopup.BuildPurchaseFailed);
            }
        });
    }

    private void Grant()
    {
        DataManager.MyInfo.EarnCash(Jewels);
        ItemGrant.Give(Items);
        if (Place == PlaceOfSale.Offer)
            DataManager.StatisticInfo.UpdatePurchaseInfo(Jewels);
        else
            DataManager.MyInfo.AddPayCount();
        if (Place != PlaceOfSale.Sale)
            SendEvents();
        DataManager.Instance.SaveProgress();
        UILobbyMain.UpdateTopUIInfo();
        UILobbyMain.PlayJewelObtainEffect(Jewels);
    }

    private void SendEvents()
    {
        if (Place == PlaceOfSale.Shop)
            AppEventManager.AppEvent_PURCHASE_STEP(Product, IAP_PURCHASE_STEP.PURCHASE_REQUEST);
        AppEventManager.AppEvent_PURCHASES(Jewels, Product, AccessType);
        if (Place == PlaceOfSale.Shop)
            AppEventManager.AppEvent_PURCHASE_STEP(Product, IAP_PURCHASE_STEP.PURCHASE_SUCCESS);
        if (Kind is not null)
            AppEventManager.AppEvent_JEWEL_PURCHASED_M(Product, Kind, Jewels, ClickMore);
    }
}
