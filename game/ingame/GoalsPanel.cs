using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame;

/// <summary>The goals of a level, as large as their number allows.</summary>
public static class GoalsPanel
{
    private const float Gap = 6;
    private const float LargestScale = 1.6f;

    public static Box Build(IReadOnlyCollection<GoalView> goals, (float X, float Y) at) =>
        new SidePanel("Goals", LocalizationText.Show("Ingame_Goals"), at, (282, 317)) { new Box("Below the title", at: (0, -8)) { Arrange(goals, width: 232, height: 230) } };

    public static Box Arrange(IReadOnlyCollection<GoalView> goals, float width, float height)
    {
        // Two lie on top of each other and fill the width.
        bool areSpread = goals.Count == 2;
        int columns = areSpread || goals.Count <= 1 ? 1 : 2;
        int rows = (goals.Count + columns - 1) / columns;
        float fullHeight = (rows * (GoalView.Height + Gap)) - Gap;
        float goalWidth = areSpread ? width / MathF.Min(LargestScale, height / fullHeight) : GoalView.Width;
        (float Width, float Height) size = ((columns * (goalWidth + Gap)) - Gap, fullHeight);
        var grid = new Box("Goals", size: size) { new Column { Gap = Gap } };
        foreach (GoalView[] pair in goals.Chunk(columns))
        {
            // One that is left over lies in the middle.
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
