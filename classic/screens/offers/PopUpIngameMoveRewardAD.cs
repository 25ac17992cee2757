using Gildbrook.Game.Content;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Ingame.Popups;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Classic.Screens.Offers;

/// <summary>Offers three moves for an ad, when the player has declined to buy any.</summary>
public sealed class PopUpIngameMoveRewardAD : PopUpForIngame
{
    private PopUpIngameMoveRewardAD()
    {
    }

    /// <summary>True when the player has watched the ad to its end.</summary>
    public bool IsAdded { get; private set; }

    public static SceneObject Build(IEnumerable<GoalCount> goals, bool isHard)
    {
        var popup = new PopUpIngameMoveRewardAD();
        var frame = new WindowFrame("Window", LocalizationText.Show("Out_Of_Moves_Title"), width: 1000, popup.Close);
        frame.Content.Add(new Box("Text", size: (800, 60)) { Theme.Body(LocalizationText.Show("Out_Of_Moves_Text")) });
        frame.Content.Add(new Box("Goals", size: (830, 200)) { new GoalRow(goals) });
        frame.Content.Add(
            AdButton.Make("Ad", ClassicAds.MovesAtEnd, LocalizationText.Show("Out_Of_Moves_Ad"), popup.OnRewardComplete, width: 460));
        if (isHard)
            frame.Add(Ribbon.MakeHard((60, -70), Anchor.TopLeft));
        return new Box("PopUpIngameMoveRewardAD") { frame, popup };
    }

    private void OnRewardComplete(bool isEarned)
    {
        IsAdded = isEarned;
        Close();
    }
}
