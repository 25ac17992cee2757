/*
 * Makes the parts, tracks and particle designs from which effects are assembled; each method
 * returns a new object and keeps no state. Track methods take the name of the part to move, which
 * must match a part in the same design, and place their keys as shares of the given seconds.
 * Particle methods fix the character of a particle and leave count and speed to the caller, with
 * speed as the upper end of a range.
 */
using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Reusable parts and movements of effects.</summary>
public static class EffectParts
{
    /// <summary>
    /// The shared tint of halos, rings and swap trails, so a change here recolours all those
    /// effects together.
    /// </summary>
    public static readonly Color Gold = Color.Hex("#FFC02E");

    /// <summary>Brightens the background. On pale tiles it becomes white; use <see cref="Halo"/> there.</summary>
    public static FigurePart Glow(string name) => new(name, "fx_glow") { IsGlow = true };

    /// <summary>
    /// Starts visible at 70% of its size, so that it seems to appear at once, and fades during its
    /// whole time. With size 2 and 0.2 s it grows from 1.4 to 2 in 0.08 s and is gone at 0.2 s. It
    /// sets no tint and is meant for a part made by Glow.
    /// </summary>
    public static ClipTrack Flash(string part, float size, float seconds) =>
        new(part) { Scale = [(0, size * 0.7f), (seconds * 0.4f, size)], Alpha = [(0, 0.6f), (seconds, 0)] };

    /// <summary>A soft coloured light that grows and fades.</summary>
    public static ClipTrack Halo(string part, Color color, float size, float seconds) => new(part)
    {
        Scale = [(0, size * 0.4f), (seconds * 0.5f, size)],
        Alpha = [(0, 0.8f), (seconds * 0.4f, 0.55f), (seconds, 0)],
        Tint = [(0, color)],
    };

    /// <summary>
    /// Growth and fading end together, so the final size is never seen: from 0.5 to 2.4 in 0.35 s,
    /// alpha is still 0.8 at 0.175 s and reaches 0 just as the scale reaches 2.4.
    /// </summary>
    public static ClipTrack Spread(string part, float from, float to, float seconds) =>
        new(part) { Scale = [(0, from), (seconds, to)], Alpha = [(0, 1), (seconds * 0.5f, 0.8f), (seconds, 0)] };

    /// <summary>
    /// Differs from the overload without a colour in more than the tint: alpha is 0.9 instead of
    /// 0.8 at half time, so a coloured ring stays stronger for longer.
    /// </summary>
    public static ClipTrack Spread(string part, Color color, float from, float to, float seconds) => new(part)
    {
        Scale = [(0, from), (seconds, to)],
        Alpha = [(0, 1), (seconds * 0.5f, 0.9f), (seconds, 0)],
        Tint = [(0, color)],
    };

    /// <summary>Solid pieces that burst out, slow down and fall.</summary>
    public static ParticleDesign Pieces(int count, params string[] pictures) => new(pictures)
    {
        Burst = count,
        Life = (0.35f, 0.6f),
        Speed = (260, 620),
        Drag = 4.5f,
        Gravity = 1300,
        Distance = (8, 28),
        Rotation = (0, 360),
        Spin = (-420, 420),
        Size = (0.6f, 1),
        SizeOverLife = [(0, 0.7f), (0.1f, 1), (0.5f, 0.9f), (1, 0, Ease.InQuad)],
    };

    /// <summary>Light pieces that float away.</summary>
    public static ParticleDesign Flakes(int count, params string[] pictures) => new(pictures)
    {
        Burst = count,
        Life = (0.55f, 0.95f),
        Speed = (200, 480),
        Drag = 5,
        Gravity = 260,
        Distance = (5, 25),
        Rotation = (0, 360),
        Spin = (-160, 160),
        Size = (0.7f, 1.1f),
        SizeOverLife = [(0, 0.7f), (0.1f, 1), (0.7f, 0.9f), (1, 0.3f)],
        AlphaOverLife = [(0, 1), (0.65f, 1), (1, 0)],
    };

    /// <summary>
    /// Speeds vary between half and all of the given value, so 460 gives 230 to 460 and the sparks
    /// spread in depth instead of forming a ring. They shrink from the first moment and vanish by
    /// size, without an alpha curve.
    /// </summary>
    public static ParticleDesign Sparks(int count, float speed, float delay = 0) => new("fx_spark")
    {
        Delay = delay,
        Burst = count,
        Life = (0.25f, 0.5f),
        Speed = (speed * 0.5f, speed),
        Drag = 3,
        Distance = (10, 30),
        Size = (0.4f, 0.9f),
        Spin = (-200, 200),
        SizeOverLife = [(0, 1), (1, 0, Ease.InQuad)],
    };

    /// <summary>
    /// Speeds lie between 60% and 100% of the given value, so 700 gives 420 to 700. Unlike sparks,
    /// stars get gravity and a random starting angle, so they fly in arcs and tumble.
    /// </summary>
    public static ParticleDesign Stars(int count, float speed) => new("fx_star")
    {
        Burst = count,
        Life = (0.4f, 0.65f),
        Speed = (speed * 0.6f, speed),
        Drag = 3,
        Gravity = 700,
        Distance = (10, 30),
        Size = (0.45f, 0.9f),
        Rotation = (0, 360),
        Spin = (-300, 300),
        SizeOverLife = [(0, 0.6f), (0.1f, 1), (0.7f, 0.9f), (1, 0)],
    };

    /// <summary>A ring of small clouds that expands from its middle.</summary>
    public static ParticleDesign Puffs(int count, float speed, float distance = 20) => new("fx_puff")
    {
        Burst = count,
        Life = (0.3f, 0.5f),
        Speed = (speed * 0.7f, speed),
        Drag = 4,
        Distance = (distance, distance * 1.6f),
        Size = (0.35f, 0.75f),
        Rotation = (-30, 30),
        SizeOverLife = [(0, 0.5f), (0.3f, 1), (1, 0.5f)],
        AlphaOverLife = [(0, 0.95f), (0.4f, 0.85f), (1, 0)],
    };

    /// <summary>Particles that stay behind a moving object.</summary>
    public static ParticleDesign Trail(string picture, float rate, FloatRange size, float life, Color? tint = null) => new(picture)
    {
        TintOverLife = [(0, tint ?? Color.White)],
        Rate = rate,
        Loops = true,
        Life = (life * 0.7f, life),
        Area = new Vector2(16, 16),
        Size = size,
        StaysBehind = true,
        SizeOverLife = [(0, 1), (1, 0.4f, Ease.InQuad)],
        AlphaOverLife = [(0, 0.8f), (1, 0, Ease.Linear)],
    };
}
