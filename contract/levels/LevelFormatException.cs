namespace Gildbrook.Contract.Levels;

/// <summary>A level string that can't be read. The message says what is wrong, for the level's author.</summary>
public sealed class LevelFormatException(string message) : FormatException(message);
