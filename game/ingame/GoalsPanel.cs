using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame;

/// <summary>The goals of a level, as large as their number allows.</summary>
public static class GoalsPanel
{
    private const float Gap = 6;
    private const float Width = 232;
    private const float Height = 230;
    private const float LargestScale = 1.6f;

    public static Box Build(IReadOnlyCollection<GoalView> goals, (float X, float Y) at)
    {
        // Two lie on top of each other and fill the panel's width.
        if (goals.Count == 2)
        {
            foreach (GoalView goal in goals)
                goal.Spread(Width);
            return Frame(new Box("Goals", at: (0, -8), size: (Width, Height)) { new Column { Gap = Gap }, goals.First(), goals.Last() }, at);
        }

        int columns = goals.Count > 1 ? 2 : 1;
        int rows = (goals.Count + columns - 1) / columns;
        (float Width, float Height) size = ((columns * (GoalView.Width + Gap)) - Gap, (rows * (GoalView.Height + Gap)) - Gap);
        var grid = new Box("Goals", at: (0, -8), size) { new Column { Gap = Gap } };
        foreach (GoalView[] pair in goals.Chunk(columns))
        {
            // One that is left over lies in the middle.
            var row = new Box("Row", size: (size.Width, GoalView.Height)) { new Row { Gap = Gap } };
            foreach (GoalView goal in pair)
                row.Add(goal);
            grid.Add(row);
        }

        float scale = MathF.Min(LargestScale, MathF.Min(Width / size.Width, Height / size.Height));
        grid.LocalScale = new Vector3(scale, scale, 1);
        return Frame(grid, at);
    }

    private static SidePanel Frame(Box goals, (float X, float Y) at) => new("Goals", LocalizationText.Show("Ingame_Goals"), at, (282, 317)) { goals };
}
