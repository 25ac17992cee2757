namespace Gildbrook.Contract.Levels;

/// <summary>Thrown for a level string that can't be read. The message is meant for the author of the level.</summary>
public sealed class LevelFormatException(string message) : FormatException(message);
