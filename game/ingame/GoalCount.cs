namespace Gildbrook.Game.Ingame;

/// <summary>A goal as it is shown: its picture and how many are left.</summary>
public readonly record struct GoalCount(string Picture, int Left)
{
    public static GoalCount Of(CollectData goal) => new(GoalIcons.PictureOf(goal), goal.currentcount);
}
