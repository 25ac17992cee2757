using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>Shows the goals before the first blocks fall. It leaves by itself, or at a click anywhere.</summary>
public sealed class PopUpLevelStartSlidePopUp : PopUpForIngame
{
    private const float ShownTime = 2.5f;
    private const float GoalScale = 2.5f;

    private readonly Button _anywhere;

    private PopUpLevelStartSlidePopUp() => _anywhere = new Button(CloseIfOpen) { GivesWay = false };

    public static SceneObject Build(IEnumerable<GoalCount> goals, bool isHard)
    {
        var popup = new PopUpLevelStartSlidePopUp();
        var frame = new WindowFrame("Window", LocalizationText.Show("Level_Slide_Title"), (1000, 520));
        frame.Content.Add(new GoalRow(goals, GoalScale));
        if (isHard)
            frame.Add(Ribbon.MakeHard((-60, -70), Anchor.TopRight));
        return new Box("PopUpLevelStartSlidePopUp")
        {
            MakeHost("happy"),
            frame,
            new Box("Anywhere", size: (Screen.Width * 2, Screen.Height * 2)) { popup._anywhere },
            popup,
        };
    }

    /// <summary>Players who know the goals need not wait until it has come to rest.</summary>
    public override void PopupCreated()
    {
        base.PopupCreated();
        _anywhere.Enabled = true;
    }

    protected override void PlayedIn() => Object.TweenNothing(ShownTime).OnEnd(CloseIfOpen);
}
