using Gildbrook.Contract.Shop;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Lobby.Rewards;
using Gildbrook.Game.Services.Store;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>A product of the store and what it gives. The server books the same from the same tables.</summary>
public sealed record Purchase(string Product, int Jewels, params ItemAmount[] Items)
{
    private static readonly PopupTemplate _failedPopup = new("PurchaseFailed", NoticePopup.BuildPurchaseFailed);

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
        DataManager.Instance.SaveProgress();
        UILobbyMain.UpdateTopUIInfo();
        UILobbyMain.PlayJewelObtainEffect(Jewels);
    }
}
