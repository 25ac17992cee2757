using System.Text.Json;
using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Json;

internal sealed class SwitchConverter : JsonConverter<bool>
{
    public override bool HandleNull => true;

    public override bool Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.True:
                return true;
            case JsonTokenType.Number:
                return reader.TryGetDouble(out double number) && number != 0;
            case JsonTokenType.String:
                return reader.GetString() is "1" or "true" or "True";
            default:
                reader.Skip();
                return false;
        }
    }

    public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteBooleanValue(value);
}
