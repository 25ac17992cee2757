using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Effects;

/// <summary>
/// Effects of rooms, for opening, choosing, paying and placing items. The first layer determines the length of an
/// effect.
/// </summary>
internal static class HomeEffects
{
    private static readonly Color _gold = Color.Hex("#FFC02E");

    private static ParticleDesign Ring => new("fx_ring")
    {
        Burst = 1, Length = 0.8f, Life = 0.4f, SizeOverLife = [(0, 0.4f), (1, 2.2f)], AlphaOverLife = [(0, 1), (1, 0)], IsGlow = true,
    };

    private static ParticleDesign Stars => new("fx_star", "fx_spark")
    {
        Burst = 16, Length = 0.2f, Life = (0.45f, 0.75f), Speed = (350, 750), Drag = 4, Gravity = 400, Rotation = (0, 360),
        Spin = (-300, 300),
        Size = (0.5f, 1), SizeOverLife = [(0.6f, 1), (1, 0)],
    };

    private static ParticleDesign Dust => new("fx_puff")
    {
        Burst = 14, Length = 1, Life = (0.5f, 0.9f), Area = new Vector2(220, 10), Spread = 170, Speed = (120, 340), Drag = 3,
        Rotation = (0, 360), Spin = (-60, 60),
        Size = (0.5f, 1), SizeOverLife = [(0, 0.5f), (1, 1.3f)], AlphaOverLife = [(0, 0.9f), (0.4f, 0.8f), (1, 0)],
    };

    public static Template MakeSlotOpen() => Make("Particle_SlotOpen", Ring, Stars);

    public static Template MakeSlotClose() => Make("Particle_SlotClose", new ParticleDesign("fx_ring")
    {
        Burst = 1, Length = 0.35f, Life = 0.3f, SizeOverLife = [(0, 1.6f), (1, 0.2f)], AlphaOverLife = [(0, 0), (1, 1)], IsGlow = true,
    });

    public static Template MakeSlotLoop() => Make("Particle_SlotLoop", new ParticleDesign("fx_spark", "fx_star")
    {
        Rate = 12, Length = 2, Loops = true, Life = (0.6f, 1), Area = new Vector2(240, 200), Speed = (30, 90), Rotation = (0, 360),
        Spin = (-90, 90),
        Size = (0.3f, 0.7f), SizeOverLife = [(0, 0), (0.3f, 1), (1, 0)],
    });

    public static Template MakeNotEnough(string icon) => Make("Particle_NotEnoughCoin", new ParticleDesign(icon)
    {
        Burst = 7, Length = 1, Life = (0.7f, 1), Spread = 100, Speed = (300, 520), Gravity = 1700, Rotation = (-40, 40), Spin = (-200, 200),
        Size = (0.4f, 0.6f), AlphaOverLife = [(0.7f, 1), (1, 0)],
    });

    public static Template MakeSelected() => Make("Particle_Selected", Ring, Stars, new ParticleDesign("fx_glow")
    {
        Burst = 1, Life = 0.35f, SizeOverLife = [(0, 1), (1, 3)], AlphaOverLife = [(0, 0.8f), (1, 0)], TintOverLife = [(0, _gold)],
        IsGlow = true,
    });

    public static Template MakeInstall() => Make("Particle_Install", Dust);

    /// <summary>Creates the effect without dust, which is added where the item stands.</summary>
    public static Template MakeInstallCompleted() => Make("Particle_Install_Completed", new ParticleDesign("fx_rays")
    {
        Burst = 1, Life = 0.9f, Spin = 60, SizeOverLife = [(0, 1), (0.3f, 2), (1, 2.4f)], AlphaOverLife = [(0, 0), (0.2f, 0.8f), (1, 0)],
        TintOverLife = [(0, _gold)], IsGlow = true,
    }, Stars, Ring);

    private static Template Make(string name, params ParticleDesign[] layers) => new(name, () =>
    {
        SceneObject effect = Bursts.MakeLayers(name, layers);
        effect.Add(new UIEffectPlayer());
        return effect;
    });
}
