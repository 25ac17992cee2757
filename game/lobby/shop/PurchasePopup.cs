using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>A popup that sells one product and closes after the purchase.</summary>
public abstract class PurchasePopup(Purchase purchase) : DefaultPopup
{
    protected Purchase Purchase { get; private set; } = purchase with { Place = PlaceOfSale.Offer };

    /// <summary>Sets how the player came to the popup. Call it when it wasn't opened by its own icon.</summary>
    public void SetAccessType(Enum_Purchase_Access_Type type) => Purchase = Purchase with { AccessType = type };

    protected abstract void OnBought();

    protected PlateButton MakeBuyButton(string name) => new(name, Plate.Primary, Purchase.PriceText, Buy, width: 400);

    private void Buy() => Purchase.Buy(
        () =>
        {
            OnBought();
            CloseIfOpen();
        },
        this);
}
