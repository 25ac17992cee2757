using Gildbrook.Game.Data;

namespace Gildbrook.Game.Home.Slots;

/// <summary>Keeps a slot's icon and name where the lobby's bars and buttons don't cover them.</summary>
public static class UISlotOutOfBoundaryChecker
{
    /// <summary>At both sides of this, large buttons stand at the foot of the screen.</summary>
    private const float FreeFoot = 420;
    private const float ButtonsTop = -300;

    /// <summary>Whoever has won all levels has one more button at the right.</summary>
    private const float LastButtonTop = -205;

    private static readonly Rect _boundary = new(new Vector2(-712, -420), new Vector2(712, 330));

    /// <summary>In the limited-time room a gauge lies below the top bar.</summary>
    private const float BelowGauge = 200;

    /// <param name="position">From the middle of the screen.</param>
    public static Vector2 CheckOutOfBoundary(Vector2 position)
    {
        Vector2 place = Vector2.Clamp(position, _boundary.Min, _boundary.Max);
        if (!DataManager.IsInCareer)
            place.Y = Math.Min(place.Y, BelowGauge);
        if (Math.Abs(place.X) + (PriceLabel.Width / 2) <= FreeFoot)
            return place;

        float buttons = place.X > 0 && DataManager.UserInfo.IsMaxLevelCleared() ? LastButtonTop : ButtonsTop;
        return place with { Y = Math.Max(place.Y, buttons + SlotIcon.Foot) };
    }

    /// <summary>Moves what is lower than the tops of the buttons sideways between them.</summary>
    /// <param name="position">From the middle of the screen.</param>
    public static Vector2 KeepBetweenButtons(Vector2 position, Vector2 size)
    {
        float free = FreeFoot - (size.X / 2);
        return position.Y - (size.Y / 2) < ButtonsTop ? position with { X = Math.Clamp(position.X, -free, free) } : position;
    }
}
