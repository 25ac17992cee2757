using System.Text.Json.Nodes;

namespace Gildbrook.Game.Tests.Data;

internal static class JsonPlaces
{
    /// <summary>Returns all values inside a record, except those that say whether a call has succeeded.</summary>
    public static List<JsonNode> Find(JsonNode root) =>
        [.. Below(root).Where(static place => place.GetPath() is not ("$" or "$.result" or "$.error"))];

    private static IEnumerable<JsonNode> Below(JsonNode node)
    {
        IEnumerable<JsonNode?> parts = node switch
        {
            JsonObject record => record.Select(static member => member.Value),
            JsonArray list => list,
            _ => [],
        };
        return parts.OfType<JsonNode>().SelectMany(Below).Prepend(node);
    }
}
