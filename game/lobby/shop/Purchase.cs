using Gildbrook.Contract.Shop;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.Lives;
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
            PopupManager.Instance.ShowPopup(PopupLibrary.Instance!.PopUpConnectionLost!);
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
        const int Life = 18;
        DataManager.MyInfo.EarnCash(Jewels);
        foreach (ItemAmount item in Items)
        {
            if (item.IsUnlimitedLife)
                LifeSystem.Instance.AddUnlimitedLife(item.Count);
            else if (item.Id == Life)
                LifeSystem.Instance.AddLife(item.Count);
            else
                DataManager.MyInfo.UpdateReward(item.Id, item.Count);
        }

        DataManager.StatisticInfo.UpdatePurchaseInfo(Jewels);
        DataManager.Instance.SaveProgress();
        UILobbyMain.UpdateTopUIInfo();
        UILobbyMain.PlayJewelObtainEffect(Jewels);
    }
}
