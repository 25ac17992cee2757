using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Particles;

/// <summary>
/// Plays a <see cref="ParticleDesign"/> on its object. All calls also apply to the particles on descendants, so that an
/// effect of several layers is controlled as one. The particles are computed only when they are drawn.
/// </summary>
public sealed class Particles(ParticleDesign design) : Drawable
{
    private double _startTime = double.NegativeInfinity;
    private double _stopTime = double.NegativeInfinity;
    private ParticleCloud? _cloud;

    public ParticleDesign Design { get; } = design;

    /// <summary>Starts the effect whenever the object is shown.</summary>
    public bool PlaysWhenShown { get; init; } = true;

    /// <summary>Replaces the design's rate. Applies from the next call of <see cref="Play"/>.</summary>
    public float Rate { get; set; } = design.Rate;

    /// <summary>Replaces the design's area. Applies from the next call of <see cref="Play"/>.</summary>
    public Vector2 Area { get; set; } = design.Area;

    /// <summary>True while new particles are created, on this object or a descendant.</summary>
    public bool IsPlaying => Any(Object, static particles => particles.App.Clock.Now < particles._stopTime - Time.Clock.Tolerance);

    /// <summary>
    /// True while the effect is playing or particles are still visible, on this object or a descendant. Doesn't depend
    /// on whether the game has a window.
    /// </summary>
    public bool IsAlive => Any(Object, static particles => particles.App.Clock.Now < particles.LastEnd - Time.Clock.Tolerance);

    /// <summary>The latest time at which the last particle can disappear.</summary>
    private double LastEnd
    {
        get
        {
            double lastBirth = Rate > 0 || Design.Loops ? _stopTime : Math.Min(_stopTime, _startTime + Design.Delay);
            return Math.Max(_stopTime, lastBirth + Design.Life.Max);
        }
    }

    /// <summary>Plays the effect from its start, even when it is already playing.</summary>
    public void Play() => All(Object, static particles => particles.PlayAlone());

    /// <summary>Stops creating particles. Existing ones stay until the end of their lifetime.</summary>
    public void Stop() => All(Object, static particles => particles._stopTime = Math.Min(particles._stopTime, particles.App.Clock.Now));

    /// <summary>Stops the effect and removes all particles.</summary>
    public void Clear() => All(Object, static particles => particles.ClearAlone());

    protected override void OnEnabled()
    {
        if (PlaysWhenShown)
            PlayAlone();
    }

    protected override void OnDisabled() => ClearAlone();

    protected internal override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        double now = App.Clock.Now - ((1 - App.TickShare) * App.Clock.TickTime);
        if (now - Time.Clock.Tolerance < LastEnd)
            _cloud?.Draw(list, toScreen, (float)(now - _startTime), (float)(_stopTime - _startTime), Tint);
    }

    private static void All(SceneObject item, Action<Particles> action)
    {
        for (int i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is Particles particles && !particles.IsMissing())
                action(particles);
        }

        for (int i = 0; i < item.Children.Count; i++)
            All(item.Children[i], action);
    }

    private static bool Any(SceneObject item, Func<Particles, bool> question)
    {
        for (int i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is Particles particles && !particles.IsMissing() && question(particles))
                return true;
        }

        for (int i = 0; i < item.Children.Count; i++)
        {
            if (Any(item.Children[i], question))
                return true;
        }

        return false;
    }

    private void PlayAlone()
    {
        _startTime = App.Clock.Now;
        _stopTime = Design.Loops ? double.PositiveInfinity : _startTime + Design.Delay + Design.Length;
        if (!App.HasAudience)
            return;

        _cloud ??= new ParticleCloud(this);
        _cloud.Begin((uint)App.LooksRandom.Next(int.MaxValue));
    }

    private void ClearAlone() => _startTime = _stopTime = double.NegativeInfinity;
}
