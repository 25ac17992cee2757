using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Previews;

/// <summary>Shows the effects and pointers of rooms and lobby.</summary>
public static class HomeEffectGallery
{
    public static EffectWall Make()
    {
        ParticlePoolManager pool = ParticlePoolManager.Instance;
        Template[] effects =
            [
                pool.Particle_SlotOpen, pool.Particle_SlotClose, pool.Particle_SlotLoop, pool.Particle_NotEnoughCoin,
                pool.Particle_Selected,
                pool.Particle_Install, pool.Particle_Install_Completed,
            ];
        Template[] hints = [pool.FX_TutoFinger, pool.FX_TutoArrow, pool.FX_SlotIconSelect];
        return new EffectWall(columns: 5, height: 500, roundSeconds: 2,
        [
            .. effects.Select(effect => new EffectCell(effect.Name, (place, _) => pool.PlayParticle(effect, place, playAuto: true))),
            .. hints.Select(static hint => new EffectCell(hint.Name, (place, round) =>
            {
                if (round == 0)
                    place.Add(hint.Build());
            })),
        ]);
    }
}
