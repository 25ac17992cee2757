using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame;

/// <summary>The goals of a level, as large as their number allows.</summary>
public static class GoalsPanel
{
    private const float Gap = 6;
    private const float Width = 232;
    private const float Height = 240;
    private const float LargestScale = 1.6f;

    public static Box Build(IReadOnlyCollection<GoalView> goals, (float X, float Y) at)
    {
        int columns = goals.Count > 1 ? 2 : 1;
        int rows = (goals.Count + columns - 1) / columns;
        (float Width, float Height) size = ((columns * (GoalView.Width + Gap)) - Gap, (rows * (GoalView.Height + Gap)) - Gap);
        var grid = new Box("Goals", at: (0, -14), size) { new Grid(columns, GoalView.Width, GoalView.Height) { Gap = new Vector2(Gap) } };
        foreach (GoalView goal in goals)
            grid.Add(goal);

        float scale = MathF.Min(LargestScale, MathF.Min(Width / size.Width, Height / size.Height));
        grid.LocalScale = new Vector3(scale, scale, 1);
        return new SidePanel("Goals", LocalizationText.Show("Ingame_Goals"), at, (282, 317)) { grid };
    }
}
