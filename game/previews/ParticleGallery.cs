using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Previews;

/// <summary>Examples of particle effects: a pop, a fountain, smoke, confetti, and a trail behind a moving object.</summary>
public sealed class ParticleGallery : SceneObject
{
    public ParticleGallery()
        : base("ParticleGallery")
    {
        Add(At(300, 760, Pop, Ring));
        Add(At(960, 640, Fountain));
        Add(At(1620, 620, Smoke));
        Add(At(960, 1080, Paper));

        SceneObject comet = At(300, 250, Trail);
        comet.Add(new Sprite("fx_star") { IsGlow = true });
        comet.TweenPath([new Vector3(960, 400, 0), new Vector3(1620, 250, 0)], 1.5f).Ease(Ease.InOutQuad).Repeat(0, swings: true);
        Add(comet);
    }

    private static ParticleDesign Pop => new("fx_star", "fx_spark")
    {
        Burst = 16, Length = 1.2f, Loops = true, Life = (0.4f, 0.8f), Speed = (300, 700), Drag = 4, Gravity = 500,
        Size = (0.3f, 0.6f), Spin = (-300, 300), SizeOverLife = [(0.6f, 1), (1, 0)], IsGlow = true,
        TintOverLife = [(0, Color.White), (1, Color.Hex("#FFB020"))],
    };

    private static ParticleDesign Ring => new("fx_ring")
    {
        Burst = 1, Length = 1.2f, Loops = true, Life = 0.35f, SizeOverLife = [(0, 0.2f), (1, 1.6f)], AlphaOverLife = [(0, 1), (1, 0)],
        IsGlow = true,
    };

    private static ParticleDesign Fountain => new("fx_spark")
    {
        Rate = 60, Loops = true, Life = (0.9f, 1.2f), Spread = 30, Speed = (500, 700), Gravity = 1000,
        Size = (0.3f, 0.5f), FacesFlight = true, AlphaOverLife = [(0.7f, 1), (1, 0)], IsGlow = true,
    };

    private static ParticleDesign Smoke => new("fx_puff")
    {
        Rate = 12, Loops = true, Life = (1.5f, 2), Area = new Vector2(60, 10), Spread = 40, Speed = (60, 120), Drag = 0.5f,
        Rotation = (0, 360), Spin = (-40, 40), Size = (0.4f, 0.7f), SizeOverLife = [(0, 0.4f), (1, 1.8f)],
        AlphaOverLife = [(0, 0), (0.2f, 0.7f), (1, 0)],
    };

    private static ParticleDesign Paper => new("fx_flash")
    {
        Rate = 25, Loops = true, Life = 5, Area = new Vector2(1800, 0), Direction = -90, Spread = 50, Speed = (120, 260),
        Rotation = (0, 360), Spin = (-200, 200), Size = (0.08f, 0.16f),
    };

    private static ParticleDesign Trail => new("fx_spark", "fx_glow")
    {
        Rate = 120, Loops = true, Life = (0.4f, 0.8f), Area = new Vector2(20), Speed = (0, 40), StaysBehind = true,
        Size = (0.4f, 0.8f), SizeOverLife = [(0, 1), (1, 0, Ease.Linear)], IsGlow = true,
        TintOverLife = [(0, Color.White), (1, Color.Hex("#50C8FF"))],
    };

    private static SceneObject At(float x, float y, params ParticleDesign[] designs)
    {
        var item = new SceneObject("Effect") { LocalPosition = new Vector3(x, y, 0) };
        foreach (ParticleDesign design in designs)
            item.Add(new Particles(design));
        return item;
    }
}
