using System.Text.Json;
using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Json;

/// <summary>Reads a record inside another one. Any other JSON value becomes an empty record.</summary>
internal sealed class RecordConverter<T> : JsonConverter<T> where T : class, new()
{
    public override bool HandleNull => true;

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.StartObject)
            return JsonSerializer.Deserialize<T>(ref reader, options)!;

        reader.Skip();
        return new T();
    }

    public override void Write(Utf8JsonWriter writer, T? value, JsonSerializerOptions options)
    {
        value ??= new T();
        JsonSerializer.Serialize(writer, value, value.GetType(), options);
    }
}

internal static class RecordConverter
{
    public static JsonConverter For(Type record) =>
        (JsonConverter)Activator.CreateInstance(typeof(RecordConverter<>).MakeGenericType(record))!;
}
