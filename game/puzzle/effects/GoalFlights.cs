namespace Gildbrook.Game.Puzzle.Effects;

/// <summary>Collected pieces on their way to the goals' panels.</summary>
public static class GoalFlights
{
    public static void Start(CollectData goal, AbstractGameBoardObject piece) => goal.Add(-1);

    public static void CollectMission(object? goldBar)
    {
    }
}
