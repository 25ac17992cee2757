using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Json;

internal sealed class NumberConverter<T> : JsonConverter<T> where T : struct, INumber<T>
{
    public override bool HandleNull => true;

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.Number:
                using (var value = JsonDocument.ParseValue(ref reader))
                    return Parse(value.RootElement.GetRawText());
            case JsonTokenType.String:
                return Parse(reader.GetString()!);
            case JsonTokenType.True:
                return T.One;
            default:
                reader.Skip();
                return T.Zero;
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteRawValue(T.IsFinite(value) ? value.ToString(null, CultureInfo.InvariantCulture) : "0", skipInputValidation: true);

    private static T Parse(string text)
    {
        if (T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out T exact) && T.IsFinite(exact))
            return exact;

        // Fractions are truncated, and numbers out of range become the nearest possible value.
        bool isNumber = double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double near) && double.IsFinite(near);
        return isNumber ? T.CreateSaturating(near) : T.Zero;
    }
}
