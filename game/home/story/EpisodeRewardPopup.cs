using Gildbrook.Contract.Content;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Rewards;

namespace Gildbrook.Game.Home.Story;

/// <summary>Thanks for a finished room. The server has booked the same already.</summary>
public sealed class EpisodeRewardPopup : FullScreenPopup
{
    private const float GrowSeconds = 1;

    private readonly FixedGrant _reward = ShippedTables.GetGrant(FixedGrant.FinishedRoom);
    private bool _isClaimed;

    public static SceneObject Build()
    {
        var popup = new EpisodeRewardPopup();
        var frame = new WindowFrame("Window", LocalizationText.Show("Room_Reward_Title"), (1060, 800));
        frame.Content.Add(new Box("Text", at: (0, 220), size: (760, 90)) { Theme.Body(LocalizationText.Show("Room_Reward_Text")) });
        frame.Content.Add(new Box("Rewards", at: (0, 40), size: (800, 240))
        {
            new Row { Gap = 30 },
            Reward("icon_coin", LocalizationText.Show("Common_Coins", popup._reward.coin)),
            Reward("icon_life_unlimited", LocalizationText.Show("Room_Reward_Lives")),
        });
        frame.Content.Add(new PlateButton("Claim", Plate.Primary, LocalizationText.Show("Common_Button_Claim"), popup.OnClaimButton, at: (0, 66), width: 420, anchor: Anchor.Bottom));
        return new Box("EpisodeRewardPopup")
        {
            new Box("Rosalind", at: (-690, -140)) { new Image("character_rosalind_proud") { TakesPointer = false } },
            new Box("Barnaby", at: (690, -140)) { new Image("character_barnaby_proud") { TakesPointer = false } },
            frame,
            popup,
        };
    }

    public override void PopupCreated()
    {
        base.PopupCreated();
        StartPosition = Vector3.Zero;
        Object.LocalScale = new Vector3(0, 0, 1);
    }

    public override void PlayPopupInAnimation()
    {
        Object.TweenScale(1, GrowSeconds).Ease(Ease.OutElastic);
        base.PlayPopupInAnimation();
    }

    private static Box Reward(string icon, string text) => new("Reward", size: (385, 240))
    {
        new Image("panel_well"),
        new Box("Icon", at: (0, 30), size: (140, 140)) { new Image(icon) },
        new Box("Text", at: (0, 36), size: (365, 44), Anchor.Bottom) { new Label(text, 30, Theme.Ink) { SmallestSize = 20 } },
    };

    private void OnClaimButton()
    {
        if (_isClaimed)
            return;

        _isClaimed = true;
        ItemGrant.Give(_reward.GetItems());
        UILobbyMain.EarnCoin(_reward.coin);
        Close();
    }
}
