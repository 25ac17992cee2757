namespace Gildbrook.Contract.Levels.Text;

/// <summary>A fault in the source text of a level, formatted for the output of the build.</summary>
public sealed record LevelFault(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}
