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
        if (_read.Remove(file, out string? former) && Find(Parse(former), Parse(text)) is { Count: > 0 } unknown)
            _unknown[file] = unknown;
        if (!_unknown.TryGetValue(file, out JsonObject? fields))
            return text;

        JsonObject record = Parse(text);
        Add(record, fields);
        return record.ToJsonString(_options);
    }

    private static JsonObject Parse(string text) => JsonNode.Parse(text)!.AsObject();

    private static JsonObject Find(JsonObject former, JsonObject known)
    {
        var unknown = new JsonObject();
        foreach ((string name, JsonNode? value) in former)
        {
            if (!known.TryGetPropertyValue(name, out JsonNode? same))
                unknown[name] = value?.DeepClone();
            else if (value is JsonObject inner && same is JsonObject knownInner && Find(inner, knownInner) is { Count: > 0 } rest)
                unknown[name] = rest;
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
