using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Start;

/// <summary>Tells how a party time goes. It comes down from above.</summary>
public sealed class PopUpPartyTimeGuide : DefaultPopup
{
    protected override float InSeconds => 0.5f;

    public static SceneObject Build()
    {
        var popup = new PopUpPartyTimeGuide();
        return new MessageWindow(
            "PopUpPartyTimeGuide",
            "Party_Title",
            "Party_Text",
            "icon_gift",
            popup.Close,
            new PlateButton("Okay", Plate.Primary, LocalizationText.Show("Ingame_finale_OK"), popup.Close)) { popup };
    }

    public override void PopupCreated()
    {
        StartPosition = new Vector3(0, 2 * Screen.Height, 0);
        base.PopupCreated();
    }
}
