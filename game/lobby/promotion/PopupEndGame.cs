using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Promotion;

/// <summary>Shows another game to a player who leaves this one.</summary>
public sealed class PopupEndGame : PanelPopup
{
    private Action? _onClose;

    protected override float FadeInSeconds => 0.4f;

    protected override float FadeOutDelay => 0.1f;

    protected override float FadeOutSeconds => 0.25f;

    public static Box Build()
    {
        var popup = new PopupEndGame();
        var frame = new WindowFrame("Panel", LocalizationText.Show("Promotion_Title"), (1240, 880), popup.OnBtnClose);
        frame.Content.Add(OM_CrossPromotionBase.Instance.MakeBanner());
        frame.Content.Add(new ButtonRow(gap: 30, y: -26)
        {
            new PlateButton("Okay", Plate.Secondary, LocalizationText.Show("Common_Button_Leave"), popup.OnBtnClose),
            new PlateButton("Install", Plate.Primary, LocalizationText.Show("Promotion_Button_Open"), popup.OnClickInstall, width: 440),
        });
        return popup.Assemble(frame);
    }

    /// <param name="onClose">Lets the player go. It doesn't run when he clicks beside the panel, and so stays.</param>
    public void Set(Action onClose) => _onClose = onClose;

    private void OnBtnClose() => Hide(_onClose);

    /// <summary>Without a browser he stays, to read what has become of the address.</summary>
    private void OnClickInstall() => Hide(Links.Open(OM_CrossPromotionBase.Instance.StoreURL) ? _onClose : null);
}
