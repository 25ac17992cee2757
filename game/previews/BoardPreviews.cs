using Gildbrook.Game.Puzzle.Looks;

namespace Gildbrook.Game.Previews;

/// <summary>Every clip and effect of the board: "clips-woodbox", "clips-jelly-2", "effects-1".</summary>
internal static class BoardPreviews
{
    private const int ClipsAPage = 10;
    private const int EffectsAPage = 12;

    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        .. BoardTemplates.Figures.Values.SelectMany(static design => Pages(design.Clips.Count, ClipsAPage)
            .Select(page => Page($"clips-{design.Name.ToLowerInvariant()}", page, () => new ClipStrips(design, page)))),
        .. Pages(BoardTemplates.Effects.Count(), EffectsAPage).Select(static page => Page("effects", page, () => new BoardEffectGallery(page))),
    ];

    private static IEnumerable<int> Pages(int count, int aPage) => Enumerable.Range(0, (count + aPage - 1) / aPage);

    private static KeyValuePair<string, Action> Page(string name, int page, Func<Box> make) =>
        new(page == 0 ? name : $"{name}-{page + 1}", () => App.Current.Scenes.Add(new Canvas { make() }));
}
