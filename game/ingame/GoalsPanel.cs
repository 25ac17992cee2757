using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame;

/// <summary>The goals of a level, as large as their number allows.</summary>
public sealed class GoalsPanel : Box
{
    private const float Gap = 6;
    private const float LargestScale = 1.6f;

    private readonly IReadOnlyCollection<GoalView> _goals;
    private readonly Image _halo = new("fx_glow") { Tint = EffectParts.Gold.Fade(0), TakesPointer = false };

    public GoalsPanel(IReadOnlyCollection<GoalView> goals, (float X, float Y) at)
        : base("Goals", at)
    {
        _goals = goals;
        Add(new Box("Halo", size: (620, 660)) { _halo });
        Add(new SidePanel("Panel", LocalizationText.Show("Ingame_Goals"), (0, 0), (282, 317))
        {
            new Box("Below the title", at: (0, -8)) { Arrange(goals, width: 232, height: 230) },
        });
    }

    /// <summary>The panel glows and its ticks sparkle: the level is won.</summary>
    public void Celebrate()
    {
        _halo.TweenAlpha(1, 0.2f);
        _halo.TweenAlpha(0, 0.4f).Delay(0.5f);
        this.Bump(0.1f, 0.4f);
        foreach (GoalView goal in _goals)
            goal.Celebrate();
    }

    public static Box Arrange(IReadOnlyCollection<GoalView> goals, float width, float height)
    {
        // Two goals are shown one above the other and use the whole width.
        bool areSpread = goals.Count == 2;
        int columns = areSpread || goals.Count <= 1 ? 1 : 2;
        int rows = (goals.Count + columns - 1) / columns;
        float fullHeight = (rows * (GoalView.Height + Gap)) - Gap;
        float goalWidth = areSpread ? width / MathF.Min(LargestScale, height / fullHeight) : GoalView.Width;
        (float Width, float Height) size = ((columns * (goalWidth + Gap)) - Gap, fullHeight);
        var grid = new Box("Goals", size: size) { new Column { Gap = Gap } };
        foreach (GoalView[] pair in goals.Chunk(columns))
        {
            // The last goal of an odd number is centred.
            var row = new Box("Row", size: (size.Width, GoalView.Height)) { new Row { Gap = Gap } };
            foreach (GoalView goal in pair)
            {
                if (areSpread)
                    goal.Spread(goalWidth);
                row.Add(goal);
            }

            grid.Add(row);
        }

        float scale = MathF.Min(LargestScale, MathF.Min(width / size.Width, height / size.Height));
        grid.LocalScale = new Vector3(scale, scale, 1);
        return grid;
    }
}
