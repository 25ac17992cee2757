using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Json;

internal sealed class ListConverters : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsSZArray || RecordFields.IsList(type);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options)
    {
        Type element = type.GetElementType() ?? type.GetGenericArguments()[0];
        Type converter = type.IsArray ? typeof(ArrayConverter<>) : typeof(ListConverter<>);
        JsonConverter elements = RecordFields.IsRecord(element) ? RecordConverter.For(element) : options.GetConverter(element);
        return (JsonConverter)Activator.CreateInstance(converter.MakeGenericType(element), elements)!;
    }

    private sealed class ListConverter<T>(JsonConverter<T> elements) : JsonConverter<List<T>>
    {
        public override bool HandleNull => true;

        public override List<T> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            ReadElements(ref reader, elements, options);

        public override void Write(Utf8JsonWriter writer, List<T>? value, JsonSerializerOptions options) =>
            WriteElements(writer, value ?? [], elements, options);
    }

    private sealed class ArrayConverter<T>(JsonConverter<T> elements) : JsonConverter<T[]>
    {
        public override bool HandleNull => true;

        public override T[] Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            [.. ReadElements(ref reader, elements, options)];

        public override void Write(Utf8JsonWriter writer, T[]? value, JsonSerializerOptions options) =>
            WriteElements(writer, value ?? [], elements, options);
    }

    private static List<T> ReadElements<T>(ref Utf8JsonReader reader, JsonConverter<T> elements, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
        {
            reader.Skip();
            return [];
        }

        List<T> list = [];
        HashSet<object>? keys = Key<T>.Field is null ? null : [];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            T element = elements.Read(ref reader, typeof(T), options)!;
            if (keys is null || IsNew(keys, element))
                list.Add(element);
        }

        return list;
    }

    private static bool IsNew<T>(HashSet<object> keys, T element)
    {
        object key = Key<T>.Field!.GetValue(element)!;
        bool isMissing = key is "" || key.Equals(Key<T>.Missing);
        if (!isMissing && keys.Add(key))
            return true;

        RecordJson.ReportLeftOut(
            isMissing ? $"A {typeof(T).Name} has no {Key<T>.Field.Name}" : $"{Key<T>.Field.Name} {key} is there twice");
        return false;
    }

    private static void WriteElements<T>(
        Utf8JsonWriter writer, IReadOnlyList<T> list, JsonConverter<T> elements, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        for (int i = 0; i < list.Count; i++)
            elements.Write(writer, list[i], options);
        writer.WriteEndArray();
    }

    /// <summary>The field with a <see cref="ListKeyAttribute"/>, or null when the type has none.</summary>
    private static class Key<T>
    {
        public static readonly FieldInfo? Field =
            Array.Find(typeof(T).GetFields(), static field => field.IsDefined(typeof(ListKeyAttribute)));

        /// <summary>
        /// The value that a missing key has: 0 for numbers, null for texts. An empty text counts as missing too.
        /// </summary>
        public static readonly object? Missing = Field is { FieldType.IsValueType: true }
            ? Activator.CreateInstance(Field.FieldType)
            : null;
    }
}
