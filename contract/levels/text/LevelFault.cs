namespace Gildbrook.Contract.Levels.Text;

/// <summary>Said for the author of a level, ready for a build's output.</summary>
public sealed record LevelFault(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}
