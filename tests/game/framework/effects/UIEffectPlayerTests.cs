using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework.Effects;

namespace Gildbrook.Game.Tests.Framework.Effects;

public sealed class UIEffectPlayerTests : IDisposable
{
    private readonly App _app = new();

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_played_effect_goes_back_once_and_is_the_next_one_spawned(bool isStoppedEarly)
    {
        ParticlePoolManager pool = ParticlePoolManager.Instance;
        UIEffectPlayer first = pool.PlayParticle(pool.Particle_SlotOpen, null, playAuto: true);
        _app.Run(0.1);
        Assert.True(first.IsPlayingEffect);
        if (isStoppedEarly)
            first.StopEffect();
        else
            _app.Run(1);
        Assert.False(first.Object.IsShown);

        UIEffectPlayer next = pool.PlayParticle(pool.Particle_SlotOpen, null, playAuto: false);
        Assert.Same(first, next);
        next.PlayEffect(autoReturn: false);
        _app.Run(1);
        Assert.True(next.Object.IsShown);
    }

    [Fact]
    public void An_effect_without_a_pool_is_destroyed_when_it_has_played()
    {
        SceneObject effect = ParticlePoolManager.Instance.Particle_Install.Build();
        _app.Scenes.Add(effect).Get<UIEffectPlayer>()!.PlayEffect(autoReturn: true);
        _app.Run(1.1);
        Assert.True(effect.IsMissing());
        Assert.Equal(0, _app.Log.ErrorCount);
    }
}
