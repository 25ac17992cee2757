namespace Gildbrook.Classic.State;

/// <summary>The payload of the signal "Update_goal_block_display".</summary>
/// <param name="decreaseCount">Added to the number shown, so it lies below 0.</param>
/// <param name="HasLanded">It has flown to the goal's icon.</param>
public readonly record struct GoalCollectingData(string code, int decreaseCount, bool HasLanded = false);
