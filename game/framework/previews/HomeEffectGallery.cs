using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Previews;

/// <summary>The effects and pointers of rooms and lobby, played again and again.</summary>
public sealed class HomeEffectGallery : Box
{
    private const float RoundSeconds = 2;

    private readonly List<(Template Effect, Box Place)> _places = [];

    public HomeEffectGallery()
        : base("Effects", anchor: Anchor.Fill)
    {
        ParticlePoolManager pool = ParticlePoolManager.Instance;
        Add(new Image("panel_wood"));
        Box cells = new("Cells", anchor: Anchor.Fill) { new Grid(5, 370, 500) };
        Add(cells);
        foreach (Template effect in (Template[])
            [pool.Particle_SlotOpen, pool.Particle_SlotClose, pool.Particle_SlotLoop, pool.Particle_NotEnoughCoin, pool.Particle_Selected, pool.Particle_Install, pool.Particle_Install_Completed])
        {
            _places.Add((effect, AddCell(cells, effect)));
        }

        foreach (Template hint in (Template[])[pool.FX_TutoFinger, pool.FX_TutoArrow, pool.FX_SlotIconSelect])
            AddCell(cells, hint).Add(hint.Build());
        Add(new Player(this));
    }

    private static Box AddCell(Box cells, Template effect)
    {
        var place = new Box("Place", at: (0, 30));
        cells.Add(new Box(effect.Name, size: (360, 460))
        {
            place,
            new Box("Name", at: (0, 20), size: (0, 40), Anchor.FillBottom) { new Label(effect.Name, Theme.SmallestSize, Theme.Ink) },
        });
        return place;
    }

    private sealed class Player(HomeEffectGallery gallery) : Component
    {
        protected override void OnStarted() => StartRoutine(PlayAll());

        private IEnumerator<Wait> PlayAll()
        {
            while (true)
            {
                foreach ((Template effect, Box place) in gallery._places)
                    ParticlePoolManager.Instance.PlayParticle(effect, place, playAuto: true);
                yield return Wait.Seconds(RoundSeconds);
            }
        }
    }
}
