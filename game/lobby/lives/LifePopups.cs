using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>What a player without lives is offered: the first five for nothing, later ones for jewels or an ad.</summary>
public static class LifePopups
{
    private static bool HasHadBonus => App.Current.Preferences.GetInt(DefineValues.BonusLifeKey) == 1;

    /// <param name="onLives">Runs once the popup has gone and the player has lives from it.</param>
    public static void Show(Action? onLives)
    {
        if (HasHadBonus)
            PopupManager.Instance.ShowPopup<BuyLifePopup>(BuyLifePopup.Build, showAfterActiveIsClosed: true).SetPopupClosedActionWhenPurchase(onLives);
        else
            ShowBonus(onLives);
    }

    /// <summary>The same at once, over a popup that comes back afterwards.</summary>
    public static void ShowAbove() => PopupManager.Instance.ShowPopup(HasHadBonus ? BuyLifePopup.Build : BonusLifePopup.Build);

    /// <summary>The free ones, even to a player who has had them.</summary>
    /// <param name="onClosed">Runs in any case.</param>
    public static void ShowBonus(Action? onClosed) =>
        PopupManager.Instance.ShowPopup<BonusLifePopup>(BonusLifePopup.Build, showAfterActiveIsClosed: true).SetPopupClosedAction(onClosed);
}
