using Gildbrook.Contract.Events;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>Explains the party time, while the hosts show the possible rewards. It enters from above.</summary>
public sealed class PopUpPartyTimeGuide : DefaultPopup
{
    private const string ShownKey = "PartyTimePopUp";

    private PopUpPartyTimeGuide() => StartPosition = new Vector3(0, 2 * Screen.Height, 0);

    protected override float InSeconds => 0.5f;

    public static SceneObject Build()
    {
        var popup = new PopUpPartyTimeGuide();
        return new Box("PopUpPartyTimeGuide")
        {
            FX_PartyTimeCharacter.Invite(FX_PartyTimeCharacter.Rosalind, at: (-690, -175), wins: NetPartyTimeDataOnLogin.MaxSteps)!,
            FX_PartyTimeCharacter.Invite(FX_PartyTimeCharacter.Barnaby, at: (690, -175), wins: NetPartyTimeDataOnLogin.MaxSteps)!,
            new MessageWindow(
                "Guide",
                "Party_Title",
                "Party_Text",
                new WindowStage("window_party"),
                popup.Close,
                new PlateButton("Okay", Plate.Primary, LocalizationText.Show("Ingame_finale_OK"), popup.Close)),
            popup,
        };
    }

    /// <summary>Returns true only once per installation.</summary>
    public static bool TakeChance()
    {
        if (App.Current.Preferences.Has(ShownKey) || !DataManager.ContentsDataInfo.IsPartyTimeAvailable())
            return false;

        App.Current.Preferences.SetInt(ShownKey, 1);
        return true;
    }
}
