using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Framework.Effects;

internal static class Bursts
{
    /// <summary>Plays particles once over the box, and clears them away.</summary>
    public static void Burst(this Box box, ParticleDesign design, Vector2 at = default)
    {
        var burst = new Box("Burst", at: (at.X, at.Y)) { new Particles(design) };
        box.Add(burst);
        burst.TweenNothing(design.Length + design.Life.Most).OnEnd(burst.Destroy);
    }
}
