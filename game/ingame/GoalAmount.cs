namespace Gildbrook.Game.Ingame;

/// <summary>A goal as it is shown: its icon and how many are wanted.</summary>
public readonly record struct GoalAmount(string Picture, int Count)
{
    public static GoalAmount Of(CollectData goal) => new(GoalIcons.PictureOf(goal), goal.currentcount);
}
