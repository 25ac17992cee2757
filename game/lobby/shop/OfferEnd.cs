using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>Closes the popup beside it when its offer has ended, but never while the player is paying.</summary>
internal sealed class OfferEnd(Func<bool> isOver) : Component, ILateStep
{
    public void LateStep(float seconds)
    {
        if (isOver() && !UILoadingBlocker.Instance.IsBlocking)
            Object.Get<PopupBase>()!.CloseIfOpen();
    }
}
