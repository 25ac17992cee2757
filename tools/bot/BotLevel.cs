namespace Gildbrook.Tools.Bot;

/// <param name="Refusal">Why nobody could play it; null for a good level.</param>
/// <param name="Play">With a seed; from any thread.</param>
internal sealed record BotLevel(int Number, string? Refusal, Func<ulong, PlayResult> Play);
