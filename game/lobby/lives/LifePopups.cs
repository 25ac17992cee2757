using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>What a player without lives is offered: the first five for nothing, later ones for jewels or an ad.</summary>
public static class LifePopups
{
    /// <param name="onLives">Runs once the popup has gone and the player has lives from it.</param>
    public static void Show(Action? onLives)
    {
        PopupLibrary library = PopupLibrary.Instance!;
        if (App.Current.Preferences.GetInt(DefineValues.BonusLifeKey) == 1)
            PopupManager.Instance.ShowPopup<BuyLifePopup>(library.BuyLifePopup!, showAfterActiveIsClosed: true).SetPopupClosedActionWhenPurchase(onLives);
        else
            PopupManager.Instance.ShowPopup<BonusLifePopup>(library.BonusLifePopup!, showAfterActiveIsClosed: true).SetPopupClosedAction(onLives);
    }
}
