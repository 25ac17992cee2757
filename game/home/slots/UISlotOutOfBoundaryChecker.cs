namespace Gildbrook.Game.Home.Slots;

/// <summary>Keeps a slot's icon and name where the lobby's bars and buttons don't cover them.</summary>
public static class UISlotOutOfBoundaryChecker
{
    private static readonly Rect _boundary = new(new Vector2(-740, -420), new Vector2(740, 330));

    /// <summary>At both sides of this, large buttons stand at the foot of the screen.</summary>
    private const float FreeFoot = 420;
    private const float ButtonsTop = -330;
    private const float IconWidth = 180;

    /// <summary>For the middle of an icon with its price below it.</summary>
    private const float AboveButtons = ButtonsTop + 125;

    /// <param name="position">From the middle of the screen.</param>
    public static Vector2 CheckOutOfBoundary(Vector2 position)
    {
        Vector2 place = Vector2.Clamp(position, _boundary.Min, _boundary.Max);
        return Math.Abs(place.X) + (IconWidth / 2) > FreeFoot ? place with { Y = Math.Max(place.Y, AboveButtons) } : place;
    }

    /// <summary>Moves what is lower than the tops of the buttons sideways between them.</summary>
    /// <param name="position">From the middle of the screen.</param>
    public static Vector2 KeepBetweenButtons(Vector2 position, Vector2 size)
    {
        float free = FreeFoot - (size.X / 2);
        return position.Y - (size.Y / 2) < ButtonsTop ? position with { X = Math.Clamp(position.X, -free, free) } : position;
    }
}
