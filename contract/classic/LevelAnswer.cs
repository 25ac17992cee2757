using System.Text.Json;
using Gildbrook.Contract.Classic.Checks;
using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Classic;

/// <summary>The reply to a <see cref="LevelQuery"/>: a playable level, or the reason why there is none.</summary>
public sealed record LevelAnswer(LevelData? Level, string Refusal = "")
{
    /// <param name="text">A JSON array. Its first element has the level under "result" or the reason under "error".</param>
    public static LevelAnswer Read(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            if (document.RootElement is not { ValueKind: JsonValueKind.Array } all
                || all.GetArrayLength() == 0
                || all[0].ValueKind != JsonValueKind.Object)
                return new LevelAnswer(null, "the answer holds no level");
            if (!all[0].TryGetProperty("result", out JsonElement result))
                return new LevelAnswer(
                    null, all[0].TryGetProperty("error", out JsonElement error) ? error.ToString() : "the answer holds no level");

            LevelData level = RecordJson.Read<LevelData>(result.GetRawText())!;
            return ClassicChecker.FindRefusal(level) is { } refusal ? new LevelAnswer(null, refusal) : new LevelAnswer(level);
        }
        catch (JsonException exception)
        {
            return new LevelAnswer(null, $"the answer can't be read: {exception.Message}");
        }
    }
}
