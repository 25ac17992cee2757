namespace Gildbrook.Game.Previews;

/// <summary>Shows effects in cells with their names, and plays all of them repeatedly.</summary>
public sealed class EffectWall : Box
{
    private const float Frame = 35;

    private readonly List<(EffectCell Effect, Box Place)> _cells = [];

    /// <param name="roundSeconds">Seconds from one play to the next.</param>
    public EffectWall(int columns, float height, float roundSeconds, IEnumerable<EffectCell> effects)
        : base("Effects", anchor: Anchor.Fill)
    {
        float width = (Screen.Width - (2 * Frame)) / columns;
        Add(new Image("panel_wood"));
        Box cells = new("Cells", anchor: Anchor.Fill) { new Grid(columns, width, height) };
        Add(cells);
        foreach (EffectCell effect in effects)
        {
            var place = new Box("Place", at: (0, 30));
            _cells.Add((effect, place));
            cells.Add(new Box(effect.Name, size: (width - 10, height))
            {
                place,
                new Box("Name", at: (0, 20), size: (0, 44), Anchor.FillBottom)
                {
                    new Label(effect.Name, Theme.SmallestSize, Theme.Ink) { SmallestSize = 12 },
                },
            });
        }

        Add(new Player(_cells, roundSeconds));
    }

    private sealed class Player(List<(EffectCell Effect, Box Place)> cells, float roundSeconds) : Component
    {
        protected override void OnStarted() => StartRoutine(PlayAll());

        private IEnumerator<Wait> PlayAll()
        {
            // The layout places the cells in the first tick.
            yield return Wait.Frame;
            for (int round = 0; ; round++)
            {
                foreach ((EffectCell effect, Box place) in cells)
                    effect.Play(place, round);
                yield return Wait.Seconds(roundSeconds);
            }
        }
    }
}

/// <param name="Play">Gets the middle of the cell and the number of earlier plays.</param>
public sealed record EffectCell(string Name, Action<Box, int> Play);
