using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Previews;

/// <summary>Every effect of the board at its size in the game, all at once, again and again.</summary>
internal sealed class BoardEffectGallery : Box
{
    public const int EffectsAPage = 12;

    private const float RoundSeconds = 1.5f;

    private readonly List<(string Effect, Box Place)> _places = [];

    /// <param name="page">From 0.</param>
    public BoardEffectGallery(int page)
        : base("Effects", anchor: Anchor.Fill)
    {
        Add(new Image("panel_wood"));
        Box cells = new("Cells", anchor: Anchor.Fill) { new Grid(6, 300, 490) };
        Add(cells);
        foreach (string effect in BoardTemplates.Effects.Order(StringComparer.Ordinal).Skip(page * EffectsAPage).Take(EffectsAPage))
        {
            var place = new Box("Place", at: (0, 30)) { new Sprite("tile_a") };
            place.LocalScale = new Vector3(1.05f, 1.05f, 1);
            _places.Add((effect, place));
            cells.Add(new Box(effect, size: (300, 490))
            {
                place,
                new Box("Name", at: (0, 20), size: (0, 40), Anchor.FillBottom) { new Label(effect, Theme.SmallestSize, Theme.Ink) },
            });
        }

        Add(new Player(_places));
    }

    private sealed class Player(List<(string Effect, Box Place)> places) : Component
    {
        protected override void OnStarted() => StartRoutine(PlayAll());

        private static void Play((string Effect, Box Place) item)
        {
            SceneObject effect = BoardTemplates.Make(item.Effect);
            item.Place.Add(effect);
            effect.Get<Figure>()?.Play("PLAY");
            effect.TweenNothing(BoardTemplates.LengthOf(item.Effect)).OnEnd(effect.Destroy);
        }

        private IEnumerator<Wait> PlayAll()
        {
            while (true)
            {
                places.ForEach(Play);
                yield return Wait.Seconds(RoundSeconds);
            }
        }
    }
}
