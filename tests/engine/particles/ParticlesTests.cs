using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Particles;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Tests.Drawing;
using Gildbrook.Engine.Tweens;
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

        particles.Play();
        _app.Tick(10);
        Assert.True(particles.IsPlaying);

        Effect late = Play(new ParticleDesign("flash") { Burst = 1, Delay = 0.5f, Length = 0.1f, Life = 1 });
        _app.Tick(74);
        Assert.True(late.IsAlive);
        _app.Tick(1);
        Assert.False(late.IsAlive);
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
        particles.Stop();
        Assert.False(particles.IsAlive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Hidden_particles_are_gone_and_play_again_only_when_asked(bool playsWhenShown)
    {
        Effect particles = SceneObject.Spawn("Effect").Add(
            new Effect(new ParticleDesign("star") { Burst = 3, Life = 2 }) { PlaysWhenShown = playsWhenShown });
        int shown = playsWhenShown ? 3 : 0;
        _app.Tick();
        Assert.Equal(shown, CountDrawn());
        particles.Play();
        _app.Tick(5);
        Assert.Equal(3, CountDrawn());

        particles.Object.Hide();
        Assert.False(particles.IsAlive);
        particles.Object.Show();
        _app.Tick();
        Assert.Equal(shown, CountDrawn());
    }

    /// <summary>Each effect is shown one second after its start.</summary>
    [Fact]
    public void Particles_look_as_designed()
    {
        var star = new ParticleDesign("star") { Burst = 1, Life = 2, Spread = 0, Speed = 100 };
        Expect(star, "0,100 100x100 0°");
        Expect(
            star with { Burst = 0, Rate = 5, Length = 0.6f, Delay = 0.5f },
            "0,50 100x100 0°",
            "0,30 100x100 0°",
            "0,10 100x100 0°");
        Expect(star with { Direction = 0, Gravity = 100, FacesFlight = true }, "100,-50 100x100 -45°");
        Expect(star with { Distance = 20, Drag = 1, Gravity = 100 }, "0,46 100x100 0°");
        Expect(
            star with
            {
                Rotation = 30,
                Spin = 45,
                Size = 3,
                SizeOverLife = [(0, 1), (1, 0, Ease.Linear)],
                AlphaOverLife = [(0, 1), (1, 0.4f, Ease.Linear)],
                TintOverLife = [(0, Color.White), (1, new Color(1, 0, 0.6f))],
                IsGlow = true,
            },
            "0,100 150x150 75° 1.0 0.5 0.8 0.7 glow");

        void Expect(ParticleDesign design, params string[] expected)
        {
            Effect particles = Play(design);
            _app.Tick(51);
            _app.Screen.Draw(_list);
            Assert.Equal(expected, _list.Quads.ToArray().Select(static quad => quad.Describe()));
            particles.Object.Destroy();
        }
    }

    [Fact]
    public void Particles_spread_over_their_whole_area_and_angle()
    {
        Effect sparks = Play(new ParticleDesign("spark") { Life = 2 });
        sparks.Rate = 1000;
        sparks.Area = new Vector2(200, 100);
        sparks.Play();
        _app.Tick(51);
        Assert.Equal(1000, CountDrawn());
        ExpectRange(-100, 100, static place => place.X);
        ExpectRange(-50, 50, static place => place.Y);

        sparks.Object.Hide();
        Play(new ParticleDesign("ray", "beam") { Burst = 1000, Life = 2, Spread = 120, Distance = (50, 100) });
        _app.Tick();
        Assert.Equal(1000, CountDrawn());
        Assert.Equal(2, _list.Quads.ToArray().Select(static quad => quad.Picture).Distinct().Count());
        ExpectRange(50, 100, static place => place.Length());
        ExpectRange(30, 150, static place => MathF.Atan2(place.Y, place.X) * (180 / MathF.PI));

        void ExpectRange(float min, float max, Func<Vector2, float> measure)
        {
            float[] values = [.. _list.Quads.ToArray().Select(quad => measure(quad.Place.Translation))];
            float tolerance = (max - min) / 20;
            Assert.InRange(values.Min(), min - 0.01f, min + tolerance);
            Assert.InRange(values.Max(), max - tolerance, max + 0.01f);
        }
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

        particles.Play();
        _app.Tick();
        _app.Screen.Draw(_list);
        Assert.Equal(100, _list.Quads[0].Place.Translation.X, 0.1);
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
