using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>The special offer at the side of the lobby, with its remaining time.</summary>
public static class UILobbyBtnSpecialOffer
{
    private const int LastHour = 3600;

    public static Box Build()
    {
        var button = new OfferButton("SpecialOffer", "offer_special", OnClick, static () => Offers.HasSpecialOffer);
        button.Add(new Countdown(static () => Offers.SpecialOfferTimeLeft, left => button.Text = ShortTime.Write(left)));
        button.Add(new Countdown(static () => Math.Max(Offers.SpecialOfferTimeLeft, LastHour), left =>
        {
            if (left == LastHour)
                button.DrawAttention();
        }));
        return button;
    }

    private static void OnClick() => OfferButton.OpenOnline(PopupSpecialOffer.Build);
}
