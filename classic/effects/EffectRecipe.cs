using Gildbrook.Classic.Effects.Looks;
using Gildbrook.Game.Content;
using Gildbrook.Game.Puzzle.Effects;
using Gildbrook.Game.Puzzle.Looks;

namespace Gildbrook.Classic.Effects;

/// <param name="Seconds">How long rules wait for it.</param>
/// <param name="Look">Worked out when it is first shown.</param>
/// <param name="Value">What stands in the trigger's name: a colour, a direction or a number.</param>
internal sealed record EffectRecipe(float Seconds, Func<EffectWords, EffectDesign> Look, string Value)
{
    private const string Clip = "PLAY";

    /// <summary>A figure's units are hundredths of a cell.</summary>
    private const float UnitsPerCell = 100;

    /// <summary>A text and its ribbon, over the board.</summary>
    public (string Term, string Ribbon)? Caption { get; init; }

    /// <summary>Its place among the board's layers.</summary>
    public int Order { get; init; }

    public bool Stays => float.IsPositiveInfinity(Seconds);

    /// <summary>A new object that shows it, in cells.</summary>
    public SceneObject Make(string first, string second)
    {
        var words = new EffectWords(Value.StartsWith('b') ? Value : "b1", WayOf(Value), int.TryParse(Value, out int number) ? number : 0, first, second);
        var made = new SceneObject("Look") { LocalScale = new Vector3(1 / UnitsPerCell, 1 / UnitsPerCell, 1) };
        BoardTemplates.Dress(made, Look(words));
        return made;
    }

    /// <summary>From the start.</summary>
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
