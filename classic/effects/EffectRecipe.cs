using Gildbrook.Classic.Effects.Looks;
using Gildbrook.Game.Content;
using Gildbrook.Game.Puzzle.Effects;
using Gildbrook.Game.Puzzle.Looks;

namespace Gildbrook.Classic.Effects;

/// <param name="Seconds">Time that rules wait for the effect.</param>
/// <param name="Look">Creates the look when it is first shown.</param>
/// <param name="Value">Part of the trigger's name: a colour, a direction or a number.</param>
internal sealed record EffectRecipe(float Seconds, Func<EffectWords, EffectDesign> Look, string Value)
{
    private const string Clip = "PLAY";

    /// <summary>Units of a figure per cell.</summary>
    private const float UnitsPerCell = 100;

    /// <summary>Text and ribbon above the board.</summary>
    public (string Term, string Ribbon)? Caption { get; init; }

    /// <summary>Drawing order among the board's layers.</summary>
    public int Order { get; init; }

    public bool Stays => float.IsPositiveInfinity(Seconds);

    /// <summary>Creates an object that shows the effect, in cells.</summary>
    public SceneObject Make(string first, string second)
    {
        var words = new EffectWords(
            Value.StartsWith('b') ? Value : "b1",
            WayOf(Value),
            int.TryParse(Value, out int number) ? number : 0,
            first,
            second);
        var made = new SceneObject("Look") { LocalScale = new Vector3(1 / UnitsPerCell, 1 / UnitsPerCell, 1) };
        BoardTemplates.Dress(made, Look(words));
        return made;
    }

    /// <summary>Plays the effect from its start.</summary>
    public void Play(SceneObject made)
    {
        made.Hide();
        made.Show();
        made.Get<Figure>()?.Play(Clip, loops: Stays);
        if (Caption is not var (term, ribbon))
            return;

        var toast = new Toast(LocalizationText.Show(term), ribbon);
        App.Current.Scenes.Add(toast);
        toast.Play(static () => { });
    }

    private static Vector2 WayOf(string value) => value switch
    {
        "D" => -Vector2.UnitY,
        "L" => -Vector2.UnitX,
        "R" => Vector2.UnitX,
        _ => Vector2.UnitY,
    };
}
