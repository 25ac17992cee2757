using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Previews;

/// <summary>Shows all effects of the board in the size they have in the game.</summary>
internal static class BoardEffectGallery
{
    public const int EffectsPerPage = 12;

    private const float CellScale = 1.05f;

    /// <param name="page">Zero-based page number.</param>
    public static EffectWall Make(int page) => new(columns: 6, height: 490, roundSeconds: 1.5f,
        BoardTemplates.Effects.Order(StringComparer.Ordinal).Skip(page * EffectsPerPage).Take(EffectsPerPage)
            .Select(static effect => new EffectCell(effect, (place, round) => Play(effect, place, round))));

    private static void Play(string name, Box place, int round)
    {
        if (round == 0)
        {
            place.Add(new Sprite("tile_a"));
            place.LocalScale = new Vector3(CellScale, CellScale, 1);
        }

        SceneObject effect = BoardTemplates.Make(name);
        place.Add(effect);
        if (effect.Get<Figure>() is { } figure)
            TavrelAnimationManager.PlayAnimatorState(figure, "PLAY");
        effect.TweenNothing(BoardTemplates.LengthOf(name)).OnEnd(effect.Destroy);
    }
}
