namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>A straight way of a block, at a speed that grows or turns back. Board units and seconds.</summary>
internal struct BlockMotion
{
    /// <summary>A way so flat on an axis that the axis counts as arrived; its last crumb is snapped.</summary>
    private const float FlatWay = 0.001f;

    /// <summary>Of length 1; shorter for a push that has less room, though no less time.</summary>
    private Vector2 _way;

    public float Speed { get; set; }

    public void Aim(Vector2 place, Vector2 target) =>
        _way = target == place ? Vector2.Zero : Vector2.Normalize(target - place);

    /// <summary>Along the vector at first, no farther than there is room, then back.</summary>
    public void PushBack(Vector2 vector, float power, float room)
    {
        _way = -Vector2.Normalize(vector) * Math.Min(room / ReachOf(power), 1);
        Speed = -power;
    }

    /// <summary>Where a push turns back.</summary>
    public static float ReachOf(float power) => power * power / (2 * IngameSettings.DROP_ACCELERATION);

    public void Stop()
    {
        _way = default;
        Speed = 0;
    }

    /// <summary>The place after a step. A diagonal way takes as long a row as a straight one.</summary>
    public Vector2 Advance(Vector2 place, float acceleration, float delta, bool isStraight)
    {
        float factor = isStraight || _way.X == 0 || _way.Y == 0 ? 1 : IngameSettings.DROP_DIAGNAL_CORRECTION_FACTOR;
        float length = factor * delta * (Speed + (acceleration * delta * 0.5f));
        Speed = Math.Min(Speed + (acceleration * delta), IngameSettings.DROP_MAXVELOCITY);
        return place + (_way * length);
    }

    /// <summary>The place, or the target's on each axis on which that has been reached.</summary>
    public readonly Vector2 StopAt(Vector2 target, Vector2 place) =>
        new(StopAt(target.X, place.X, _way.X), StopAt(target.Y, place.Y, _way.Y));

    private static float StopAt(float target, float place, float way) =>
        Math.Abs(way) < FlatWay || (way < 0 ? place <= target : place >= target) ? target : place;
}
