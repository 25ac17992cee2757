namespace Gildbrook.Game.Ingame;

/// <summary>A goal as it is shown: its picture and how many are left.</summary>
public readonly record struct GoalCount(string Picture, int Left)
{
    /// <summary>Pieces that still fly to their panel are off the list already.</summary>
    public static GoalCount Of(CollectData goal) => new(GoalIcons.PictureOf(goal), Math.Max(goal.currentRealCount, 0));
}
