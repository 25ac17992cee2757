namespace Gildbrook.Classic.Effects.Looks;

/// <summary>
/// A picture of an effect with its movement. A cell is 100 units wide. The times of keys count from the start of the
/// effect.
/// </summary>
internal sealed record MovingPicture(string Picture) : ClipTrack("")
{
    private const float Moment = 0.001f;

    /// <summary>Adds the picture's light to the background instead of covering it.</summary>
    public bool IsGlow { get; init; }

    public Color Color { get; init; } = Color.White;

    public Vector2 Position { get; init; }

    public float Angle { get; init; }

    /// <summary>The point that the picture rotates and scales around, from its middle.</summary>
    public Vector2 Pivot { get; init; }

    /// <summary>Returns the same movement delayed by some seconds. Until then, the picture is invisible.</summary>
    public MovingPicture At(float seconds) => this with
    {
        X = Later(X, seconds),
        Y = Later(Y, seconds),
        Rotation = Later(Rotation, seconds),
        Scale = Later(Scale, seconds),
        ScaleX = Later(ScaleX, seconds),
        ScaleY = Later(ScaleY, seconds),
        Alpha = [(0, 0), (seconds, 0), .. Later(Alpha.Length > 0 ? Alpha : [(0, 1)], seconds + Moment)],
    };

    public MovingPicture Until(float seconds) =>
        this with { Alpha = [.. Alpha.Length > 0 ? Alpha : [(0, 1)], (seconds, 1), (seconds + Moment, 0)] };

    public FigurePart MakePart(int number) =>
        new($"{number}", Picture) { IsGlow = IsGlow, Position = Position, Rotation = Angle, Pivot = Pivot };

    public ClipTrack MakeTrack(int number) => this with { Part = $"{number}", Tint = Color == Color.White ? [] : [(0, Color)] };

    private static Key[] Later(Key[] keys, float seconds) => [.. keys.Select(key => key with { Time = key.Time + seconds })];
}
