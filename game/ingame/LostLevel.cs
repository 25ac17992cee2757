using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.Rewards;

namespace Gildbrook.Game.Ingame;

/// <summary>Shown after a lost level, before the lobby: the open goals, and the life that was lost. A click ends it.</summary>
public sealed class LostLevel : Component
{
    /// <summary>Drawing order above the level and below popups.</summary>
    private const int Order = 5;
    private const float ShadeAlpha = 0.7f;

    /// <summary>
    /// Initial darkness. The shade of the previous popup begins to fade in the same frame, which must not cause a
    /// flash.
    /// </summary>
    private const float FirstShadeAlpha = 0.2f;

    /// <summary>Seconds to full darkness. Shorter than the fading of the previous shade.</summary>
    private const float ShadeSeconds = 0.1f;
    private const float BreakDelay = 0.75f;
    private const float ShownSeconds = 2.6f;

    /// <summary>Width between the walls in the picture.</summary>
    private const float GoalsWidth = 350;
    private const float GoalsGap = 14;

    private readonly Image _shade = new(Picture.White) { Tint = Theme.Veil.Fade(FirstShadeAlpha) };
    private readonly PopupTween _opening;
    private readonly BreakingHeart? _heart;
    private Action? _onSeen;

    private LostLevel(Box frame, Box rosalind, BreakingHeart? heart, Action onSeen)
    {
        (_heart, _onSeen) = (heart, onSeen);
        _opening = new PopupTween { MainBG = frame, CharFemale = rosalind };
    }

    /// <param name="goals">The open goals.</param>
    /// <param name="onSeen">Called once when the screen ends.</param>
    public static void Show(int level, IEnumerable<GoalCount> goals, bool costsLife, Action onSeen)
    {
        BreakingHeart? heart = costsLife ? new BreakingHeart(at: (402, 92), size: 170) : null;
        var stage = new Box("Stage", at: (0, 20), size: (880, 270))
        {
            new Image("level_lost"),
            new Box("Goals", at: (0, 18)) { new GoalRow(goals, maxWidth: GoalsWidth, gap: GoalsGap) },
            new LevelRibbon(level),
        };
        if (heart is not null)
            stage.Add(heart);
        var frame = new WindowFrame("Window", LocalizationText.Show("Level_Lost_Title"), (1040, 560));
        frame.Content.Add(stage);
        var rosalind = new WindowHost("rosalind_kind", x: -690);
        var moment = new LostLevel(frame, rosalind, heart, onSeen);
        App.Current.Scenes.Add(new Canvas("Lost", Order)
        {
            new Box("Shade", anchor: Anchor.Fill) { moment._shade },
            rosalind,
            frame,
            new Box("Anywhere", anchor: Anchor.Fill) { new Button(moment.End) { GivesWay = false } },
            moment._opening,
            moment,
        });
    }

    protected override void OnCreated()
    {
        _shade.TweenAlpha(ShadeAlpha, ShadeSeconds);
        _opening.ShowPopup(callback: null);
        Object.TweenNothing(BreakDelay).OnEnd(() => _heart?.Play());
        Object.TweenNothing(ShownSeconds).OnEnd(End);
    }

    private void End()
    {
        Action? onSeen = _onSeen;
        _onSeen = null;
        onSeen?.Invoke();
    }
}
