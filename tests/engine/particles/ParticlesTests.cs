using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Particles;
using Gildbrook.Engine.Scenes;
using Effect = Gildbrook.Engine.Particles.Particles;

namespace Gildbrook.Engine.Tests.Particles;

public sealed class ParticlesTests : IDisposable
{
    private readonly App _app = new();
    private readonly DrawList _list = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void An_effect_ends_with_its_longest_layer()
    {
        SceneObject effect = _app.Scenes.Add(new SceneObject("Effect")
        {
            new Effect(new ParticleDesign("spark") { Burst = 10, Length = 0.1f, Life = 0.2f }),
            new SceneObject("Smoke") { new Effect(new ParticleDesign("smoke") { Rate = 20, Length = 0.5f, Life = (0.5f, 1) }) },
        });
        Effect particles = effect.Get<Effect>()!;

        _app.Tick(24);
        Assert.True(particles.IsPlaying);
        _app.Tick(1);
        Assert.False(particles.IsPlaying);
        _app.Tick(49);
        Assert.True(particles.IsAlive);
        _app.Tick(1);
        Assert.False(particles.IsAlive);
        Assert.Equal(0, CountDrawn());
    }

    [Fact]
    public void Stopped_particles_finish_their_life_and_cleared_ones_vanish()
    {
        Effect particles = Play(new ParticleDesign("star") { Rate = 50, Loops = true, Life = 0.2f });
        _app.Tick(500);
        Assert.InRange(CountDrawn(), 9, 11);

        particles.Stop();
        Assert.False(particles.IsPlaying);
        Assert.True(particles.IsAlive);
        Assert.InRange(CountDrawn(), 9, 11);
        _app.Tick(10);
        Assert.False(particles.IsAlive);

        particles.Play();
        _app.Tick(5);
        Assert.NotEqual(0, CountDrawn());
        particles.Clear();
        Assert.Equal(0, CountDrawn());
        Assert.False(particles.IsAlive);
    }

    [Fact]
    public void A_particle_flies_as_designed()
    {
        Play(new ParticleDesign("ball") { Burst = 1, Life = 2, Direction = 0, Spread = 0, Speed = 100, Gravity = 200 });
        // A frame shows the state one tick earlier. After 51 ticks, that is exactly one second after the start.
        _app.Tick(51);
        _app.Screen.Draw(_list);

        Vector2 place = _list.Quads[0].Place.Translation;
        Assert.Equal(100, place.X, 0.1);
        Assert.Equal(-100, place.Y, 0.1);
    }

    [Fact]
    public void A_trail_stays_where_its_object_was()
    {
        Effect particles = Play(new ParticleDesign("dust") { Rate = 50, Life = 10, StaysBehind = true });
        for (int i = 0; i < 10; i++)
        {
            particles.Object.LocalPosition += new Vector3(10, 0, 0);
            _app.Tick();
            _app.Screen.Draw(_list);
        }

        Assert.Equal(10, _list.Quads[0].Place.Translation.X, 0.1);
        Assert.Equal(100, _list.Quads[^1].Place.Translation.X, 0.1);
    }

    [Fact]
    public void Drawing_again_changes_nothing_and_allocates_nothing()
    {
        Play(new ParticleDesign("a", "b") { Burst = 50, Life = (1, 2), Speed = (10, 300), Spin = (-90, 90), Size = (0.5f, 1) });
        _app.Tick(10);
        _app.Screen.Draw(_list);
        var again = new DrawList();
        _app.Screen.Draw(again);
        Assert.True(_list.IsSameAs(again));

        Assert.Equal(0, Memory.CountAllocated(() => _app.Screen.Draw(again)));
    }

    private Effect Play(ParticleDesign design) => SceneObject.Spawn("Effect").Add(new Effect(design));

    private int CountDrawn()
    {
        _app.Screen.Draw(_list);
        return _list.Count;
    }
}
