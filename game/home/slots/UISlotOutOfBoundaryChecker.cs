namespace Gildbrook.Game.Home.Slots;

/// <summary>Keeps icons where the lobby's bars don't cover them.</summary>
public static class UISlotOutOfBoundaryChecker
{
    private static readonly Rect _boundary = new(new Vector2(-850, -420), new Vector2(850, 330));

    /// <param name="position">From the middle of the screen.</param>
    public static Vector2 CheckOutOfBoundary(Vector2 position) => Vector2.Clamp(position, _boundary.Min, _boundary.Max);
}
