namespace Gildbrook.Classic.Effects.Looks;

/// <summary>What a trigger's name and the piece that plays it say about the look.</summary>
/// <param name="Color">"b1" to "b7".</param>
/// <param name="Way">From the piece that stays to the one moved onto it.</param>
/// <param name="Number">Such as the hits that were left.</param>
/// <param name="First">The picture of the piece concerned, or empty.</param>
/// <param name="Second">That of its partner.</param>
internal readonly record struct EffectWords(string Color, Vector2 Way, int Number, string First, string Second)
{
    public string FirstOr(string usual) => First.Length > 0 ? First : usual;

    public string SecondOr(string usual) => Second.Length > 0 ? Second : usual;
}
