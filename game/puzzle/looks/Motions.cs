namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Movements shared by many pieces, so that all of them seem to have the same weight.</summary>
internal static class Motions
{
    /// <summary>Distance from the middle of a piece down to its foot.</summary>
    private const float Foot = 42;

    private static readonly Key[] _landing = [(0, 0), (0.05f, 0.14f), (0.12f, -0.05f), (0.2f, 0)];

    /// <summary>A piece lands: it gets flat, then slightly too tall.</summary>
    public static ClipTrack Land(string part, string picture = "") => Squash(part, Show(picture), _landing);

    /// <summary>A special ducks, jumps and lands, to suggest a move to the player.</summary>
    public static ClipTrack Hop(string part, string picture = "") => new(part)
    {
        Pictures = Show(picture),
        ScaleX = [(0, 1), (0.12f, 1.14f), (0.22f, 0.92f), (0.34f, 1), (0.46f, 0.96f), (0.52f, 1.12f), (0.6f, 0.98f), (0.68f, 1)],
        ScaleY = [(0, 1), (0.12f, 0.86f), (0.22f, 1.1f), (0.34f, 1), (0.46f, 1.05f), (0.52f, 0.88f), (0.6f, 1.02f), (0.68f, 1)],
        Y = [(0, 0), (0.12f, -6), (0.34f, 22), (0.48f, 0, Ease.InQuad), (0.52f, -5), (0.6f, 1), (0.68f, 0)],
    };

    /// <summary>Light moves over a hopping piece. The part that plays this must be a glow.</summary>
    public static ClipTrack Gleam(string part) => new(part)
    {
        Pictures = [(0.3f, "fx_shine"), (0.75f, "")],
        X = [(0.3f, -20), (0.75f, 20, Ease.InOutSine)],
        Y = [(0.3f, 10), (0.5f, 0)],
        Alpha = [(0.3f, 0), (0.42f, 0.8f), (0.62f, 0.8f), (0.75f, 0)],
    };

    /// <summary>
    /// Squashes a piece that stays on the floor. The keys are fractions of its height. Negative ones stretch it.
    /// </summary>
    public static ClipTrack Squash(string part, PictureKey[] pictures, Key[] flatness, float size = 1) => new(part)
    {
        Pictures = pictures,
        Scale = [(0, size)],
        ScaleX = [.. flatness.Select(static key => key with { Value = 1 + key.Value })],
        ScaleY = [.. flatness.Select(key => key with { Value = 1 - key.Value })],
        Y = [.. flatness.Select(key => key with { Value = -Foot * size * key.Value })],
    };

    /// <summary>A special jumps out of the blocks that created it.</summary>
    public static ClipTrack Appear(string part, string picture = "") => new(part)
    {
        Pictures = Show(picture),
        Scale = [(0, 0.4f), (0.14f, 1.22f), (0.22f, 0.94f), (0.3f, 1)],
        Rotation = [(0, -14), (0.14f, 5), (0.3f, 0)],
    };

    /// <summary>An obstacle breaks: it grows suddenly and disappears before its pieces have landed.</summary>
    public static ClipTrack Burst(string part, string picture) => new(part)
    {
        Pictures = Show(picture),
        Scale = [(0, 1), (0.06f, 1.14f), (0.18f, 0.5f, Ease.InQuad)],
        Alpha = [(0, 1), (0.1f, 1), (0.18f, 0)],
    };

    /// <summary>
    /// A hit lights up the piece in its own shape. The part that plays this must be a glow. It moves with the piece.
    /// </summary>
    public static ClipTrack Flash(string part, string picture, ClipTrack piece) => piece with
    {
        Part = part,
        Pictures = [(0, picture), (0.14f, "")],
        Alpha = [(0, 0.65f), (0.04f, 0.65f), (0.14f, 0)],
    };

    public static PictureKey[] Show(string picture) => picture.Length > 0 ? [(0, picture)] : [];
}
