namespace Gildbrook.Tools.Bot;

/// <param name="Play">With a seed; from any thread.</param>
internal sealed record BotLevel(int Number, Func<ulong, PlayResult> Play);
