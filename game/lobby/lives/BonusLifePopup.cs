using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>A gift of all lives, which each player can take once.</summary>
public sealed class BonusLifePopup : DefaultPopup
{
    private const float HeartWidth = 130;

    /// <summary>Height of the curve in which the hearts are arranged.</summary>
    private const float Bow = 14;

    /// <summary>True when the lives are flying to their counter.</summary>
    public bool HasGivenLives { get; private set; }

    public static SceneObject Build()
    {
        var popup = new BonusLifePopup();
        var frame = new WindowFrame("Window", LocalizationText.Show("Bonus_Life_Title"), (1000, 740), popup.Close);
        var hearts = new Box("Hearts", at: (0, 196), size: (760, 190));
        for (int i = 0; i < DefineValues.MAX_LIFE; i++)
        {
            float fromMiddle = i - ((DefineValues.MAX_LIFE - 1) / 2f);
            hearts.Add(
                new Box(
                    "Heart",
                    at: (fromMiddle * HeartWidth, -fromMiddle * fromMiddle * Bow),
                    size: (HeartWidth, HeartWidth)) { new Image("icon_heart") });
        }

        frame.Content.Add(hearts);
        frame.Content.Add(new Box("Text", at: (0, 22), size: (760, 100)) { Theme.Body(LocalizationText.Show("Bonus_Life_Text")) });
        frame.Content.Add(new PlateButton(
            "Claim",
            Plate.Primary,
            LocalizationText.Show("Common_Button_Claim"),
            popup.OnClaimButton,
            at: (0, 158),
            width: 460,
            anchor: Anchor.Bottom));
        PlateButton later = AdButton.Make(
            "WatchAd", RewardAd.BonusLives, LocalizationText.Show("Bonus_Life_Later"), popup.RewardADResult, width: 460, at: (0, 36),
            anchor: Anchor.Bottom);
        later.LocalScale = new Vector3(0.78f, 0.78f, 1);
        frame.Content.Add(later);
        return new Box("BonusLifePopup") { frame, popup };
    }

    private void OnClaimButton()
    {
        // The lives may have been refilled meanwhile. In that case the gift is kept.
        if (TakeLives())
            App.Preferences.SetInt(DefineValues.BonusLifeKey, 1);
        Close();
    }

    /// <summary>Keeps the gift for later when the player has watched the ad.</summary>
    private void RewardADResult(bool isEarned)
    {
        if (isEarned)
            TakeLives();
        CloseIfOpen();
    }

    private bool TakeLives()
    {
        if (!LifeSystem.Instance.AddLife(DefineValues.MAX_LIFE))
            return false;

        UILobbyMain.PlayLifeObtainEffect(DefineValues.MAX_LIFE);
        HasGivenLives = true;
        return true;
    }
}
