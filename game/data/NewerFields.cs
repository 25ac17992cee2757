using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Gildbrook.Game.Data;

/// <summary>What a newer game has written into the player's files and this one knows nothing of. It goes back into them with each save.</summary>
internal sealed class NewerFields
{
    private static readonly JsonSerializerOptions _options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly Dictionary<string, string> _read = [];
    private readonly Dictionary<string, JsonObject> _unknown = [];

    public void Note(string file, string text) => _read[file] = text;

    /// <summary>The file belongs to somebody else from now on.</summary>
    public void Forget(string file)
    {
        _read.Remove(file);
        _unknown.Remove(file);
    }

    /// <param name="text">All that this game knows, for it leaves out no field.</param>
    public string AddTo(string file, string text)
    {
        if (_read.Remove(file, out string? former) && Find(JsonElement.Parse(former), Parse(text)) is { Count: > 0 } unknown)
            _unknown[file] = unknown;
        if (!_unknown.TryGetValue(file, out JsonObject? fields))
            return text;

        JsonObject record = Parse(text);
        Add(record, fields);
        return record.ToJsonString(_options);
    }

    private static JsonObject Parse(string text) => JsonNode.Parse(text)!.AsObject();

    /// <param name="former">May hold a field twice, which nodes refuse.</param>
    private static JsonObject Find(JsonElement former, JsonObject known)
    {
        var unknown = new JsonObject();
        foreach (JsonProperty field in former.EnumerateObject())
        {
            if (!known.TryGetPropertyValue(field.Name, out JsonNode? same))
                unknown[field.Name] = JsonSerializer.SerializeToNode(field.Value);
            else if (field.Value.ValueKind == JsonValueKind.Object && same is JsonObject inner && Find(field.Value, inner) is { Count: > 0 } rest)
                unknown[field.Name] = rest;
        }

        return unknown;
    }

    private static void Add(JsonObject record, JsonObject unknown)
    {
        foreach ((string name, JsonNode? value) in unknown)
        {
            if (record[name] is JsonObject inner && value is JsonObject rest)
                Add(inner, rest);
            else
                record[name] = value?.DeepClone();
        }
    }
}
