using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>Shows the goals at the start of a level. It closes by itself, or when the player clicks.</summary>
public sealed class PopUpLevelStartSlidePopUp : PopUpForIngame
{
    private const float ShownTime = 2.5f;
    private const float GoalScale = 2.5f;

    private readonly Button _anywhere;

    private PopUpLevelStartSlidePopUp() => _anywhere = new Button(CloseIfOpen) { GivesWay = false };

    public static SceneObject Build(IEnumerable<GoalCount> goals, bool isHard)
    {
        var popup = new PopUpLevelStartSlidePopUp();
        return new Box("PopUpLevelStartSlidePopUp")
        {
            new WindowHost("rosalind_happy", x: -680),
            MakeWindow(goals, isHard),
            new Box("Anywhere", size: (Screen.Width * 2, Screen.Height * 2)) { popup._anywhere },
            popup,
        };
    }

    /// <summary>Creates the window with the goals and, for a hard level, a mark.</summary>
    public static WindowFrame MakeWindow(IEnumerable<GoalCount> goals, bool isHard)
    {
        var frame = new WindowFrame("Window", LocalizationText.Show("Level_Slide_Title"), (1000, 520));
        frame.Content.Add(new GoalRow(goals, GoalScale));
        if (isHard)
            frame.Add(Ribbon.MakeHard((-60, -70), Anchor.TopRight));
        return frame;
    }

    /// <summary>Accepts clicks at once, so that players who know the goals need not wait.</summary>
    public override void PopupCreated()
    {
        base.PopupCreated();
        _anywhere.Enabled = true;
    }

    protected override void PlayedIn() => Object.TweenNothing(ShownTime).OnEnd(CloseIfOpen);
}
