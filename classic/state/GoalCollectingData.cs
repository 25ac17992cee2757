namespace Gildbrook.Classic.State;

/// <summary>Payload of the signal that updates the number shown for a goal.</summary>
/// <param name="decreaseCount">Added to the number shown, so it is negative.</param>
/// <param name="HasLanded">Whether the collected piece has flown to the goal's icon.</param>
public readonly record struct GoalCollectingData(string code, int decreaseCount, bool HasLanded = false);
