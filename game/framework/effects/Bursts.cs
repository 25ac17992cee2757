using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Framework.Effects;

internal static class Bursts
{
    /// <summary>Sparks around a large object, such as a house of the league or a box.</summary>
    public static readonly ParticleDesign Sparks = new("fx_spark", "fx_star")
    {
        Burst = 36, Length = 1, Life = (0.5f, 1), Speed = (160, 480), Drag = 3, Rotation = (0, 360), Spin = (-200, 200),
        Size = (0.4f, 1.1f), SizeOverLife = [(0.5f, 1), (1, 0)], IsGlow = true,
    };

    /// <summary>Plays particles once above the box and removes them afterwards.</summary>
    public static void Burst(this Box box, ParticleDesign design, Vector2 at = default)
    {
        var burst = new Box("Burst", at: (at.X, at.Y)) { new Particles(design) };
        box.Add(burst);
        burst.TweenNothing(design.Length + design.Life.Max).OnEnd(burst.Destroy);
    }

    /// <summary>Creates an effect of several layers, from back to front, that is played as one.</summary>
    public static SceneObject MakeLayers(string name, params IReadOnlyList<ParticleDesign> layers)
    {
        var effect = new SceneObject(name) { new Particles(layers[0]) { PlaysWhenShown = false } };
        foreach (ParticleDesign layer in layers.Skip(1))
            effect.Add(new SceneObject("Layer") { new Particles(layer) { PlaysWhenShown = false } });
        return effect;
    }
}
