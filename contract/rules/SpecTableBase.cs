using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Rules;

public class SpecTableBase
{
    [JsonInclude, JsonPropertyName("version")]
    private int _version = 0;

    public int GetVersion() => _version;
}
