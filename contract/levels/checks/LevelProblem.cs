namespace Gildbrook.Contract.Levels.Checks;

/// <param name="IsAdvice">The level can still be played and won. Only the build of the shipped levels refuses it.</param>
public sealed record LevelProblem(string Text, BoardPlace? Place = null, bool IsAdvice = false)
{
    public override string ToString() =>
        Place is { } place ? $"column {place.Column + 1}, row {place.Row + 1}: {Text}" : Text;
}
