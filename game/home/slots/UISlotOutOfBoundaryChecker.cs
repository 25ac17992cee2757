namespace Gildbrook.Game.Home.Slots;

/// <summary>Keeps icons where the lobby's bars don't cover them.</summary>
public static class UISlotOutOfBoundaryChecker
{
    private static readonly Rect _boundary = new(new Vector2(-740, -420), new Vector2(740, 330));

    /// <summary>At both sides of this, large buttons stand at the foot of the screen.</summary>
    private const float FreeFoot = 330;
    private const float AboveButtons = -205;

    /// <param name="position">From the middle of the screen.</param>
    public static Vector2 CheckOutOfBoundary(Vector2 position)
    {
        Vector2 place = Vector2.Clamp(position, _boundary.Min, _boundary.Max);
        return Math.Abs(place.X) > FreeFoot ? place with { Y = Math.Max(place.Y, AboveButtons) } : place;
    }
}
