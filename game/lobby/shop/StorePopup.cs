using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>A shop window below the player's balance, which stays visible.</summary>
public abstract class StorePopup : DefaultPopup
{
    /// <summary>The displayed jewels, for scenes without a top bar.</summary>
    private readonly BalanceCounter? _jewels = UILobbyMain.Instance is null
        ? new BalanceCounter("Jewels", UITopUIGroupInfo.JewelsX, "icon_jewel")
        : null;

    protected StorePopup() => StartPosition = new Vector3(0, 2 * Screen.Height, 0);

    protected override float InSeconds => 0.5f;

    public override void PlayPopupInAnimation()
    {
        UILobbyMain.TopUI_UpFront();
        // The player may have bought something in a popup before this one.
        _jewels?.Show(DataManager.MyInfo.GetCash());
        base.PlayPopupInAnimation();
    }

    /// <summary>Moves the top bar back before the popup below returns, since that may need it too.</summary>
    public override void OnPopupClosed()
    {
        UILobbyMain.TopUI_Restore();
        base.OnPopupClosed();
    }

    protected Box Place(WindowFrame frame)
    {
        var root = new Box(GetType().Name) { new Box("Below the bar", at: (0, -50)) { frame }, this };
        if (_jewels is not null)
            root.Add(new Box("Balance", size: (Screen.Width, Screen.Height)) { _jewels });
        return root;
    }

    protected void Buy(Purchase purchase) => purchase.Buy(CloseIfOpen);
}
