using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Effects;

/// <summary>Keeps the effects of rooms and lobby for reuse. It is destroyed with its scene.</summary>
public sealed class ParticlePoolManager : SingletonForSceneObject<ParticlePoolManager>
{
    public Template Particle_SlotOpen { get; } = HomeEffects.MakeSlotOpen();
    public Template Particle_SlotClose { get; } = HomeEffects.MakeSlotClose();
    public Template Particle_SlotLoop { get; } = HomeEffects.MakeSlotLoop();
    public Template Particle_NotEnoughCoin { get; } = HomeEffects.MakeNotEnough("icon_coin");
    public Template Particle_NotEnoughTicket { get; } = HomeEffects.MakeNotEnough("icon_ticket");
    public Template Particle_Selected { get; } = HomeEffects.MakeSelected();
    public Template Particle_Install { get; } = HomeEffects.MakeInstall();
    public Template Particle_Install_Completed { get; } = HomeEffects.MakeInstallCompleted();
    public Template FX_TutoFinger { get; } = HomeHints.MakeFinger();
    public Template FX_TutoArrow { get; } = HomeHints.MakeArrow();
    public Template FX_SlotIconSelect { get; } = HomeHints.MakeSlotIconSelect();

    /// <summary>Plays an effect, which returns to the pool when it has ended or is stopped.</summary>
    public UIEffectPlayer PlayParticle(Template effect, SceneObject? parent, bool playAuto)
    {
        UIEffectPlayer player = effect.Spawn<UIEffectPlayer>(parent);
        player.PoolSetting(createFromPool: true);
        if (playAuto)
            player.PlayEffect(autoReturn: true);
        return player;
    }

    protected override void TavrelAwake()
    {
        Template[] common =
        [
            Particle_SlotOpen, Particle_SlotClose, Particle_SlotLoop, Particle_NotEnoughCoin, FX_TutoFinger, FX_SlotIconSelect,
        ];
        foreach (Template effect in common)
            effect.CreatePool(size: 1);
    }
}
