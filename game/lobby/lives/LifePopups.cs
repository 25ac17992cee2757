using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>What a player without lives is offered: the first five for nothing, later ones for jewels or an ad.</summary>
public static class LifePopups
{
    /// <summary>Until all hearts are in their counter.</summary>
    private const float LandingSeconds = 1.9f;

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
    public static void ShowBonus(Action? onClosed)
    {
        var popup = PopupManager.Instance.ShowPopup<BonusLifePopup>(BonusLifePopup.Build, showAfterActiveIsClosed: true);
        popup.SetPopupClosedAction(() =>
        {
            if (popup.HasGivenLives && onClosed is not null && UILobbyMain.Instance is { } lobby)
                LetLivesLand(lobby, onClosed);
            else
                onClosed?.Invoke();
        });
    }

    /// <summary>Nothing covers them on their way.</summary>
    private static void LetLivesLand(UILobbyMain lobby, Action onLanded)
    {
        UILoadingBlocker.Instance.ShowLoadingBlocker(bHideLoadingAnimation: true);
        lobby.Object.TweenNothing(LandingSeconds).OnEnd(() =>
        {
            UILoadingBlocker.Instance.CloseLoadingBlocker();
            onLanded();
        });
    }
}
