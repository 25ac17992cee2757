using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>Sells one thing, and closes once that is bought.</summary>
public abstract class PurchasePopup(Purchase purchase) : DefaultPopup
{
    protected Purchase Purchase { get; private set; } = purchase with { Place = PlaceOfSale.Offer };

    /// <summary>Call it when the popup has not been opened by its own icon.</summary>
    public void SetAccessType(Enum_Purchase_Access_Type type) => Purchase = Purchase with { AccessType = type };

    protected abstract void OnBought();

    protected void Buy() => Purchase.Buy(
        () =>
        {
            OnBought();
            CloseIfOpen();
        },
        this);
}
