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

    /// <summary>A moved, enlarged and turned effect of two layers, with all that a design can have but chance.</summary>
    [Fact]
    public void A_film_shows_an_effect_from_its_start_to_its_end()
    {
        var film = new Film();
        using var app = new App(new AppOptions { Pictures = film });
        var sparks = new ParticleDesign("spark")
        {
            Burst = 1,
            Rate = 4,
            Length = 0.5f,
            Delay = 0.1f,
            Life = 0.4f,
            Direction = 0,
            Spread = 0,
            Distance = 20,
            Speed = 100,
            Gravity = 200,
            FacesFlight = true,
            AlphaOverLife = [(0.5f, 1, Ease.Linear), (1, 0, Ease.Linear)],
            IsGlow = true,
        };
        var leaves = new ParticleDesign("leaf")
        {
            Rate = 5,
            Length = 0.2f,
            Loops = true,
            Life = 0.3f,
            Spread = 0,
            Speed = 100,
            Drag = 2,
            Gravity = -50,
            Rotation = 30,
            Spin = 100,
            Size = 3,
            SizeOverLife = [(0, 1), (1, 0, Ease.Linear)],
            TintOverLife = [(0, Color.White), (1, new Color(1, 0, 0.5f))],
        };
        var particles = new Effect(sparks) { Tint = new Color(1, 0.5f, 1, 0.5f) };
        SceneObject effect = app.Scenes.Add(new SceneObject("Sparks") { particles, new SceneObject("Leaves") { new Effect(leaves) } });
        effect.LocalPosition = new Vector3(1000, 500, 0);
        effect.LocalScale = new Vector3(2);
        effect.LocalRotation = 90;
        Shoot(5, 10, 10, 10);
        particles.Stop();
        Shoot(0, 5, 10, 5);
        Assert.Equal("""
            0.1 playing: True, alive: True
              leaf 985,500 176x44 128° 1.0 0.7 0.9 1.0
            0.3 playing: True, alive: True
              spark 1006,576 100x20 70° 1.0 0.5 1.0 0.5 glow
              spark 1006,576 100x20 70° 1.0 0.5 1.0 0.5 glow
              leaf 954,500 16x4 148° 1.0 0.1 0.5 1.0
              leaf 985,500 176x44 128° 1.0 0.7 0.9 1.0
            0.5 playing: True, alive: True
              spark 1029,616 100x20 53° 1.0 0.5 1.0 0.1 glow
              spark 1029,616 100x20 53° 1.0 0.5 1.0 0.1 glow
              spark 1003,566 100x20 75° 1.0 0.5 1.0 0.5 glow
              leaf 954,500 16x4 148° 1.0 0.1 0.5 1.0
              leaf 985,500 176x44 128° 1.0 0.7 0.9 1.0
            0.7 playing: True, alive: True
              spark 1022,606 100x20 57° 1.0 0.5 1.0 0.2 glow
              leaf 954,500 16x4 148° 1.0 0.1 0.5 1.0
              leaf 985,500 176x44 128° 1.0 0.7 0.9 1.0
            0.7 playing: False, alive: True
              spark 1022,606 100x20 57° 1.0 0.5 1.0 0.2 glow
              leaf 954,500 16x4 148° 1.0 0.1 0.5 1.0
              leaf 985,500 176x44 128° 1.0 0.7 0.9 1.0
            0.8 playing: False, alive: True
              leaf 968,500 96x24 138° 1.0 0.4 0.7 1.0
            1.0 playing: False, alive: False
            1.1 playing: False, alive: False
            """, film.Develop());

        void Shoot(params ReadOnlySpan<int> ticks)
        {
            foreach (int count in ticks)
            {
                app.Tick(count);
                film.Shoot(app, FormattableString.Invariant($"{app.Clock.Now:0.0} playing: {particles.IsPlaying}, alive: {particles.IsAlive}"));
            }
        }
    }

    /// <summary>The object moves on in a scene whose view is twice as large as the screen.</summary>
    [Fact]
    public void A_film_shows_a_trail_that_is_played_again()
    {
        var film = new Film();
        using var app = new App(new AppOptions { Pictures = film });
        app.Screen.View = new View(new Vector2(0, 0), Screen.Height);
        var dust = new Effect(new ParticleDesign("dust")
        {
            Rate = 5,
            Length = 0.4f,
            Loops = true,
            Life = 0.5f,
            Spread = 0,
            Speed = 100,
            StaysBehind = true,
        });
        SceneObject wheel = app.Scenes.Add(new SceneObject("Wheel") { dust });
        for (int i = 0; i < 8; i++)
        {
            if (i == 5)
                dust.Play();
            for (int tick = 0; tick < 10; tick++)
            {
                wheel.LocalPosition += new Vector3(20, 0, 0);
                app.Tick();
            }

            film.Shoot(app, FormattableString.Invariant($"{app.Clock.Now:0.0} wheel at {wheel.LocalPosition.X}"));
        }

        Assert.Equal("""
            0.2 wheel at 200
              dust 1060,549 20x5 0°
            0.4 wheel at 400
              dust 1060,559 20x5 0°
              dust 1070,549 20x5 0°
            0.6 wheel at 600
              dust 1070,559 20x5 0°
              dust 1170,549 20x5 0°
            0.8 wheel at 800
              dust 1170,559 20x5 0°
              dust 1270,549 20x5 0°
            1.0 wheel at 1000
              dust 1270,559 20x5 0°
              dust 1370,549 20x5 0°
            1.2 wheel at 1200
              dust 1560,549 20x5 0°
            1.4 wheel at 1400
              dust 1560,559 20x5 0°
              dust 1570,549 20x5 0°
            1.6 wheel at 1600
              dust 1570,559 20x5 0°
              dust 1670,549 20x5 0°
            """, film.Develop());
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
        ExpectRange(-100, 100, static quad => quad.Place.M31);
        ExpectRange(-50, 50, static quad => quad.Place.M32);
        // A fourth of them is in each corner.
        Assert.InRange(_list.Quads.ToArray().Count(static quad => quad.Place.M31 > 0 && quad.Place.M32 > 0), 200, 300);
        Quad before = _list.Quads[0];
        sparks.Play();
        _app.Tick(51);
        _app.Screen.Draw(_list);
        Assert.NotEqual(before.Place, _list.Quads[0].Place);

        sparks.Object.Hide();
        Effect rays = Play(new ParticleDesign("ray", "beam") { Burst = 1000, Life = 2, Spread = 120, Distance = (50, 100) });
        _app.Tick();
        Assert.Equal(1000, CountDrawn());
        Assert.Equal(2, _list.Quads.ToArray().Select(static quad => quad.Picture).Distinct().Count());
        ExpectRange(50, 100, static quad => quad.Place.Translation.Length());
        ExpectRange(30, 150, static quad => MathF.Atan2(quad.Place.M32, quad.Place.M31) * (180 / MathF.PI));

        rays.Object.Destroy();
        Play(new ParticleDesign { Burst = 1 });
        Play(new ParticleDesign("nothing") { Loops = true });
        var leaf = new ParticleDesign("leaf")
        {
            Burst = 1000,
            Life = (1, 3),
            Area = new Vector2(80, 0),
            Spread = 0,
            Speed = (50, 100),
            Rotation = (-30, 60),
            Size = (1, 2),
        };
        Effect leaves = Play(leaf);
        _app.Tick(51);
        Assert.Equal(1000, CountDrawn());
        ExpectRange(-40, 40, static quad => quad.Place.M31);
        ExpectRange(50, 100, static quad => quad.Place.M32);
        ExpectRange(-30, 60, AngleOf);
        ExpectRange(100, 200, static quad => new Vector2(quad.Place.M11, quad.Place.M12).Length());
        _app.Tick(50);
        Assert.InRange(CountDrawn(), 400, 600);

        leaves.Object.Destroy();
        Effect spinning = Play(leaf with { Rotation = 0, Spin = (-30, 60) });
        _app.Tick(51);
        _app.Screen.Draw(_list);
        ExpectRange(-30, 60, AngleOf);

        spinning.Object.Destroy();
        Play(new ParticleDesign("spark") { Burst = 1000, Life = 2, Speed = 100 });
        _app.Tick(51);
        _app.Screen.Draw(_list);
        ExpectRange(-100, 100, static quad => quad.Place.M31);
        ExpectRange(-100, 100, static quad => quad.Place.M32);

        static float AngleOf(Quad quad) => MathF.Atan2(quad.Place.M12, quad.Place.M11) * (180 / MathF.PI);

        void ExpectRange(float min, float max, Func<Quad, float> measure)
        {
            float[] values = [.. _list.Quads.ToArray().Select(measure)];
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
