using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Gildbrook.Game.Data;

/// <summary>
/// Keeps fields that a newer version of the game has written into the player's files, and adds them again with each
/// save.
/// </summary>
internal sealed class NewerFields
{
    private static readonly JsonSerializerOptions _options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly Dictionary<string, string> _read = [];
    private readonly Dictionary<string, JsonObject> _unknown = [];

    public void Remember(string file, string text) => _read[file] = text;

    /// <summary>Drops the fields of a file that now belongs to another player.</summary>
    public void Forget(string file)
    {
        _read.Remove(file);
        _unknown.Remove(file);
    }

    /// <param name="text">All fields that this version knows.</param>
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

    /// <param name="former">May contain a field twice, which JsonObject doesn't accept.</param>
    private static JsonObject Find(JsonElement former, JsonObject known)
    {
        var unknown = new JsonObject();
        foreach (JsonProperty field in former.EnumerateObject())
        {
            if (!known.TryGetPropertyValue(field.Name, out JsonNode? same))
                unknown[field.Name] = JsonSerializer.SerializeToNode(field.Value);
            else if (field.Value.ValueKind == JsonValueKind.Object
                && same is JsonObject inner
                && Find(field.Value, inner) is { Count: > 0 } rest)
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
