using Gildbrook.Game.Content;

namespace Gildbrook.Game.Previews;

/// <summary>Previews of all clips and effects of the board, such as "clips-woodbox", "clips-jelly-2" and "effects-1".</summary>
internal static class BoardPreviews
{
    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        .. BoardTemplates.Figures.Values.SelectMany(static design => Pages(design.Clips.Count, ClipStrips.ClipsPerPage)
            .Select(page => Page($"clips-{design.Name.ToLowerInvariant()}", page, () => new ClipStrips(design, page)))),
        .. Pages(BoardTemplates.Effects.Count(), BoardEffectGallery.EffectsPerPage).Select(
            static page => Page("effects", page, () => BoardEffectGallery.Make(page))),
        Praise("TOAST_GREATACTION", "ribbon_combo_1"),
        Praise("TOAST_BRAVO", "ribbon_combo_2"),
        Praise("TOAST_FANTASTIC", "ribbon_combo_3"),
        Praise("TOAST_SUPERSTAR", "ribbon_combo_4"),
        Praise("TOAST_SHUFFLE", "ribbon_shuffle"),
    ];

    private static KeyValuePair<string, Action> Praise(string term, string ribbon) => new(term.ToLowerInvariant().Replace('_', '-'), () =>
    {
        App.Current.Scenes.Add(new Canvas { new Box("Background", anchor: Anchor.Fill) { new Image("panel_wood") } });
        var toast = new Toast(LocalizationText.Show(term), ribbon);
        App.Current.Scenes.Add(toast);
        toast.Play(static () => { });
    });

    private static IEnumerable<int> Pages(int count, int aPage) => Enumerable.Range(0, (count + aPage - 1) / aPage);

    private static KeyValuePair<string, Action> Page(string name, int page, Func<Box> make) =>
        new(page == 0 ? name : $"{name}-{page + 1}", () => App.Current.Scenes.Add(new Canvas { make() }));
}
