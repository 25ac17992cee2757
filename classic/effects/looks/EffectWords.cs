namespace Gildbrook.Classic.Effects.Looks;

/// <summary>Details for the look of an effect, taken from the trigger's name and the piece that plays it.</summary>
/// <param name="Color">"b1" to "b7".</param>
/// <param name="Way">Direction from the piece that stays to the one moved onto it.</param>
/// <param name="Number">A number, such as the remaining hits.</param>
/// <param name="First">Picture of the piece, or empty.</param>
/// <param name="Second">Picture of the second piece.</param>
internal readonly record struct EffectWords(string Color, Vector2 Way, int Number, string First, string Second)
{
    public string FirstOr(string usual) => First.Length > 0 ? First : usual;

    public string SecondOr(string usual) => Second.Length > 0 ? Second : usual;
}
