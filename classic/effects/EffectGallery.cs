using Gildbrook.Engine.Routines;

namespace Gildbrook.Classic.Effects;

/// <summary>The board's effects on cells of their size, again and again; those that differ by colour or direction take turns.</summary>
internal sealed class EffectGallery : Box
{
    public const int APage = 15;

    private const int Columns = 5;
    private const float RoundSeconds = 3.4f;

    private readonly List<(IReadOnlyList<(string Effect, string Trigger)> Line, SceneObject Cell)> _places = [];

    /// <param name="page">From 0.</param>
    public EffectGallery(int page)
        : base("Effects", anchor: Anchor.Fill)
    {
        Add(new Image("panel_wood"));
        Box cells = new("Cells", anchor: Anchor.Fill) { new Grid(Columns, 370, 340) };
        Add(cells);
        foreach (IReadOnlyList<(string Effect, string Trigger)> line in EffectTable.Lines.Skip(page * APage).Take(APage))
        {
            SceneObject cell = new SceneObject("Cell") { new BoardSprite("floor_a") }.Place(new Vector2(0, 20), BlockBoard.PixelsPerCell);
            _places.Add((line, cell));
            var place = new Box("Place", size: (370, 340))
            {
                cell,
                new Box("Name", at: (0, 26), size: (-10, 44), Anchor.FillBottom) { new Label($"{line[0].Effect}\n{line[0].Trigger}", Theme.SmallestSize, Theme.Ink) { SmallestSize = 12 } },
            };
            // It darkens the whole screen.
            if (line[0].Effect.StartsWith("FX_Block_WxW", StringComparison.Ordinal))
                place.Add(new Mask());
            cells.Add(place);
        }

        Add(new Player(_places));
    }

    private sealed class Player(List<(IReadOnlyList<(string Effect, string Trigger)> Line, SceneObject Cell)> places) : Component
    {
        protected override void OnStarted() => StartRoutine(PlayAll());

        private IEnumerator<Wait> PlayAll()
        {
            for (int round = 0; ; round++)
            {
                foreach ((IReadOnlyList<(string Effect, string Trigger)> line, SceneObject cell) in places)
                {
                    (string effect, string trigger) = line[round % line.Count];
                    EffectRecipe recipe = EffectTable.Find(effect, trigger)!;
                    SceneObject look = recipe.Make("", "");
                    cell.Add(look);
                    recipe.Play(look);
                    look.TweenNothing(recipe.Stays ? RoundSeconds - 0.2f : recipe.Seconds).OnEnd(look.Destroy);
                }

                yield return Wait.Seconds(RoundSeconds);
            }
        }
    }
}
