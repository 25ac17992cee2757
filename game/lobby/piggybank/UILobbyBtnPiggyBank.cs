using Gildbrook.Contract.Events;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.PiggyBank;

/// <summary>The pig at the side of the lobby. It shows its state and opens the popup.</summary>
public sealed class UILobbyBtnPiggyBank : Component, ILateStep
{
    private readonly OfferButton _button = new("PiggyBank", "piggy_1", Open, static () => PiggyBankInfo.IsOnPiggy);
    private PiggyBankData? _shown;

    public static Box Build()
    {
        var pig = new UILobbyBtnPiggyBank();
        pig._button.Add(pig);
        return pig._button;
    }

    public void LateStep(float seconds)
    {
        if (_shown == PiggyBankInfo.Data)
            return;

        _shown = PiggyBankInfo.Data;
        _button.Picture = $"piggy_{PiggyBankInfo.Fullness}";
        bool isCounted = _shown.isLoaded && !PiggyBankInfo.IsFull;
        _button.Sign = isCounted ? "icon_jewel" : null;
        _button.Text = isCounted ? $"{_shown.piggySavedCoin}" : LocalizationText.Show(_shown.isLoaded ? "Life_UI_Full" : "Piggy_Refresh");
    }

    protected override void OnStarted()
    {
        if (PiggyBankInfo.IsOnPiggy)
            App.Sound.Play(SoundNames.SFX_LOBBY_PIGGY_ICON_GET);
    }

    private static void Open()
    {
        if (GlobalFunctions.IsOffline)
            NoticePopup.ShowConnectionLost();
        else if (PiggyBankInfo.CanUsePiggy)
            PopupManager.Instance.ShowPopup(PopUpPiggyBank.Build, showAfterActiveIsClosed: true);
        else
            PiggyBankInfo.Refresh();
    }
}
