namespace Gildbrook.Game.Ingame;

/// <summary>A goal as displayed: its picture and the remaining number.</summary>
public readonly record struct GoalCount(string Picture, int Left)
{
    /// <summary>
    /// Returns the goal with its actual count, which doesn't include pieces that are still flying to the panel.
    /// </summary>
    public static GoalCount Of(CollectData goal) => new(GoalIcons.PictureOf(goal), Math.Max(goal.currentRealCount, 0));
}
