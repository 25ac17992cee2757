namespace Gildbrook.Game.Ingame;

/// <summary>The goals of a level beside each other, as popups show them.</summary>
public sealed class GoalRow : Box
{
    private const int MostGoals = 4;
    private const float Gap = 36;

    /// <param name="marksMissing">Those that are not met carry a cross, as the others do a tick.</param>
    public GoalRow(IEnumerable<GoalCount> allGoals, float scale = 1.5f, float mostWidth = 830, bool marksMissing = false)
        : base("Goals", anchor: Anchor.Fill)
    {
        List<GoalCount> goals = [.. allGoals.Take(MostGoals)];
        scale = MathF.Min(scale, ((mostWidth / goals.Count) - Gap) / GoalView.Width);
        float step = (GoalView.Width * scale) + Gap;
        for (int i = 0; i < goals.Count; i++)
        {
            var view = new GoalView(goals[i]);
            view.LocalScale = new Vector3(scale, scale, 1);
            if (marksMissing && goals[i].Left > 0)
                view.Add(new Box("Cross", at: (40, 42), size: (44, 44)) { new Image("icon_cross") { TakesPointer = false } });
            Add(new Box("Place", at: ((i - ((goals.Count - 1) / 2f)) * step, 0)) { view });
        }
    }
}
