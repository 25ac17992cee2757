namespace Gildbrook.Classic.Effects.Looks;

/// <summary>Details for the look of an effect, taken from the trigger's name and the piece that plays it.</summary>
/// <param name="Color">"b1" to "b7".</param>
/// <param name="Way">Direction from the piece that stays to the one moved onto it.</param>
/// <param name="Number">A number, such as the remaining hits.</param>
/// <param name="Picture">The piece's picture, or empty.</param>
/// <param name="SecondPicture">The second piece's picture, or empty.</param>
internal readonly record struct EffectWords(string Color, Vector2 Way, int Number, string Picture, string SecondPicture)
{
    public string PictureOr(string usual) => Picture.Length > 0 ? Picture : usual;

    public string SecondPictureOr(string usual) => SecondPicture.Length > 0 ? SecondPicture : usual;
}
