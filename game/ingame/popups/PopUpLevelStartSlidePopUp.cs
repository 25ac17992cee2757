using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>Shows the goals at the start of a level. It closes by itself, or when the player clicks.</summary>
public sealed class PopUpLevelStartSlidePopUp : PopUpForIngame
{
    private const float ShownTime = 2.5f;
    private const float GoalScale = 2.5f;

    private readonly Button _anywhere;

    private PopUpLevelStartSlidePopUp() => _anywhere = new Button(CloseIfOpen) { GivesWay = false };

    /// <param name="takeBooster">Adds a booster to the level. If given, the player is offered one for an ad.</param>
    public static SceneObject Build(IEnumerable<GoalCount> goals, bool isHard, Action<BOOSTER_IID>? takeBooster = null)
    {
        var popup = new PopUpLevelStartSlidePopUp();
        WindowFrame frame = MakeWindow(goals, isHard);
        var root = new Box("PopUpLevelStartSlidePopUp")
        {
            new WindowHost("rosalind_happy", x: -680),
            frame,
            new Box("Anywhere", size: (Screen.Width * 2, Screen.Height * 2)) { popup._anywhere },
            popup,
        };
        if (takeBooster is not null)
            root.Add(new FreeBooster(at: (0, -330), takeBooster, popup.CloseIfOpen));
        return root;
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
