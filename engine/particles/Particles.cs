using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Particles;

/// <summary>
/// Plays a <see cref="ParticleDesign"/> on its object. What is said to it holds for all particles on objects below too,
/// so that an effect of several layers is one thing. Where each particle is follows from the time alone and is worked
/// out only for who looks.
/// </summary>
public sealed class Particles(ParticleDesign design) : Drawable
{
    private double _startTime = double.NegativeInfinity;
    private double _stopTime = double.NegativeInfinity;
    private ParticleCloud? _cloud;

    public ParticleDesign Design { get; } = design;

    /// <summary>Starts by itself whenever the object is shown.</summary>
    public bool PlaysWhenShown { get; init; } = true;

    /// <summary>Instead of the design's, from the next play on.</summary>
    public float Rate { get; set; } = design.Rate;

    /// <summary>Instead of the design's, from the next play on.</summary>
    public Vector2 Area { get; set; } = design.Area;

    /// <summary>New particles still come, here or below.</summary>
    public bool IsPlaying => Any(Object, static particles => particles.App.Clock.Now < particles._stopTime - Time.Clock.Tolerance);

    /// <summary>Playing, or particles are still to be seen, here or below. The same whether anybody looks or not.</summary>
    public bool IsAlive => Any(Object, static particles => particles.App.Clock.Now < particles.LastEnd - Time.Clock.Tolerance);

    /// <summary>When the last particle has gone for certain.</summary>
    private double LastEnd
    {
        get
        {
            double lastBirth = Rate > 0 || Design.Loops ? _stopTime : Math.Min(_stopTime, _startTime + Design.Delay);
            return Math.Max(_stopTime, lastBirth + Design.Life.Most);
        }
    }

    /// <summary>From the start, also when it plays already.</summary>
    public void Play() => All(Object, static particles => particles.PlayAlone());

    /// <summary>No new particles come; those that live end in their own time.</summary>
    public void Stop() => All(Object, static particles => particles._stopTime = Math.Min(particles._stopTime, particles.App.Clock.Now));

    /// <summary>Stops and takes all particles away, so that the next play starts from nothing.</summary>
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
