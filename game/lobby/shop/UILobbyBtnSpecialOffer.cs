using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>The special offer at the side of the lobby, with the time that it has left.</summary>
public sealed class UILobbyBtnSpecialOffer : Component, ILateStep
{
    private readonly OfferButton _button = new("SpecialOffer", "offer_special", OnClick, static () => Offers.HasSpecialOffer);
    private int _shownSeconds;

    public static Box Build()
    {
        var offer = new UILobbyBtnSpecialOffer();
        offer._button.Add(offer);
        return offer._button;
    }

    public void LateStep(float seconds)
    {
        int left = Offers.SpecialOfferTimeLeft;
        if (left == _shownSeconds || left <= 0)
            return;

        _shownSeconds = left;
        _button.Text = GlobalFunctions.GetTimeString(left);
    }

    private static void OnClick() => PopupManager.Instance.ShowPopup(PopupLibrary.Instance!.PopupSpecialOffer!, showAfterActiveIsClosed: true);
}
