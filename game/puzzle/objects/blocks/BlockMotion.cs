namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>Movement of a block in a straight line, with acceleration. In board units and seconds.</summary>
internal struct BlockMotion
{
    /// <summary>An axis with a smaller component counts as arrived, and the rest of the distance is skipped.</summary>
    private const float FlatWay = 0.001f;

    /// <summary>The direction, with length 1. Shorter for a push with less space, which takes the same time.</summary>
    private Vector2 _way;

    public float Speed { get; set; }

    public void Aim(Vector2 place, Vector2 target) =>
        _way = target == place ? Vector2.Zero : Vector2.Normalize(target - place);

    /// <summary>Starts a push along the vector, limited by the space available, and back again.</summary>
    public void PushBack(Vector2 vector, float power, float room)
    {
        _way = -Vector2.Normalize(vector) * Math.Min(room / ReachOf(power), 1);
        Speed = -power;
    }

    /// <summary>Returns the distance at which a push with this power turns back.</summary>
    public static float ReachOf(float power) => power * power / (2 * IngameSettings.DROP_ACCELERATION);

    public void Stop()
    {
        _way = default;
        Speed = 0;
    }

    /// <summary>Returns the position after a step. A diagonal movement takes as long per row as a vertical one.</summary>
    public Vector2 Advance(Vector2 place, float acceleration, float delta, bool isStraight)
    {
        float factor = isStraight || _way.X == 0 || _way.Y == 0 ? 1 : IngameSettings.DROP_DIAGNAL_CORRECTION_FACTOR;
        float length = factor * delta * (Speed + (acceleration * delta * 0.5f));
        Speed = Math.Min(Speed + (acceleration * delta), IngameSettings.DROP_MAXVELOCITY);
        return place + (_way * length);
    }

    /// <summary>Returns the position, limited to the target on each axis.</summary>
    public readonly Vector2 StopAt(Vector2 target, Vector2 place) =>
        new(StopAt(target.X, place.X, _way.X), StopAt(target.Y, place.Y, _way.Y));

    private static float StopAt(float target, float place, float way) =>
        Math.Abs(way) < FlatWay || (way < 0 ? place <= target : place >= target) ? target : place;
}
