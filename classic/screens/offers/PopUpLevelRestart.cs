using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Ingame.Start;
using Gildbrook.Game.Lobby.Lives;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Classic.Screens.Offers;

/// <summary>Opens after a lost level. The player can restart it for a life, get more moves by watching an ad, or leave.</summary>
public sealed class PopUpLevelRestart : StartPopup
{
    private const float ButtonWidth = 400;

    private Action _restart = static () => { };

    private PopUpLevelRestart()
    {
    }

    protected override bool IsRetry => true;

    /// <param name="goals">The goals as they are at the start of the level.</param>
    public static SceneObject Build(LevelData level, IEnumerable<GoalCount> goals)
    {
        var popup = new PopUpLevelRestart();
        var frame = new WindowFrame("Window", LocalizationText.Show("Level_Title", level.gid), (1060, 700), popup.Close);
        var panel = new Box("Level", anchor: Anchor.Fill)
        {
            new Box("Text", at: (0, 170), size: (800, 60)) { Theme.Body(LocalizationText.Show("Restart_Text")) },
            new Box("Goals", at: (0, 30), size: (860, 200)) { new GoalRow(goals) },
        };
        if (level.isHardLevel)
            frame.Add(Ribbon.MakeHard((60, -70), Anchor.TopLeft));
        return popup.Assemble("PopUpLevelRestart", frame, panel, new ButtonRow(gap: 30)
        {
            AdButton.Make(
                "Ad",
                ClassicAds.MovesAtStart,
                LocalizationText.Show("Level_Extra_Moves"),
                popup.OnAd,
                ButtonWidth,
                mayShow: RequireLife),
            new PlateButton("Restart", Plate.Primary, LocalizationText.Show("Restart_Button"), popup.OnStartLevel, width: ButtonWidth),
        });
    }

    /// <summary>Sets the actions of the popup. Must be called right after the popup has been shown.</summary>
    /// <param name="restart">Called when a life has been used and the popup has closed.</param>
    public void Set(Action restart, Action leave)
    {
        _restart = restart;
        SetPopupClosedAction(leave);
    }

    /// <summary>Always true: the player has to use one of the popup's buttons.</summary>
    public override bool IgnoreBackButton() => true;

    /// <summary>Whether the player has a life. If not, opens the offer of more lives above this popup.</summary>
    private static bool RequireLife()
    {
        if (LifeSystem.Instance.IsAbleToStartGame())
            return true;

        LifePopups.ShowAbove();
        return false;
    }

    /// <summary>Restarts the level in any case. The extra moves are added only if the ad was watched to its end.</summary>
    private void OnAd(bool isEarned)
    {
        FenLarkGlobalDataStorage.Instance.ShownAdd3moveRewardAD |= isEarned;
        OnStartLevel();
    }

    private void OnStartLevel()
    {
        if (!RequireLife())
            return;

        LifeSystem.Instance.UseLife();
        SetPopupClosedAction(_restart);
        Close();
    }
}
