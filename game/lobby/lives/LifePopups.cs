using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>What a player without lives is offered: the first five for nothing, later ones for jewels or an ad.</summary>
public static class LifePopups
{
    /// <param name="onLives">Runs once the popup has gone and the player has lives from it.</param>
    public static void Show(Action? onLives)
    {
        if (App.Current.Preferences.GetInt(DefineValues.BonusLifeKey) == 1)
            PopupManager.Instance.ShowPopup<BuyLifePopup>(BuyLifePopup.Build, showAfterActiveIsClosed: true).SetPopupClosedActionWhenPurchase(onLives);
        else
            ShowBonus(onLives);
    }

    /// <summary>The free ones, even to a player who has had them.</summary>
    /// <param name="onClosed">Runs in any case.</param>
    public static void ShowBonus(Action? onClosed) =>
        PopupManager.Instance.ShowPopup<BonusLifePopup>(BonusLifePopup.Build, showAfterActiveIsClosed: true).SetPopupClosedAction(onClosed);
}
