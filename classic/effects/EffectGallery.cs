using Gildbrook.Game.Previews;

namespace Gildbrook.Classic.Effects;

/// <summary>
/// Shows all effects of the board, each on one cell. Effects that exist in several colours or directions show one after
/// the other.
/// </summary>
internal static class EffectGallery
{
    public const int EffectsPerPage = 15;

    private const float RoundSeconds = 3.4f;

    /// <param name="page">Index of the page.</param>
    public static EffectWall Make(int page) => new(columns: 5, height: 332, RoundSeconds, EffectTable.Lines
        .Skip(page * EffectsPerPage)
        .Take(EffectsPerPage)
        .Select(static line => new EffectCell($"{line[0].Effect}\n{line[0].Trigger}", (place, round) => Play(line, place, round))));

    private static void Play(IReadOnlyList<(string Effect, string Trigger)> line, Box place, int round)
    {
        (string effect, string trigger) = line[round % line.Count];
        if (round == 0)
            Prepare(place, effect);
        EffectRecipe recipe = EffectTable.Find(effect, trigger)!;
        SceneObject look = recipe.Make("", "");
        place.Children[0].Add(look);
        recipe.Play(look);
        look.TweenNothing(recipe.Stays ? RoundSeconds - 0.2f : recipe.Seconds).OnEnd(look.Destroy);
    }

    private static void Prepare(Box place, string effect)
    {
        place.Add(new SceneObject("Cell") { new BoardSprite("floor_a") }.Place(Vector2.Zero, BlockBoard.PixelsPerCell));
        // This effect darkens the whole screen.
        if (effect.StartsWith("FX_Block_WxW", StringComparison.Ordinal))
            place.Parent!.Add(new Mask());
    }
}
