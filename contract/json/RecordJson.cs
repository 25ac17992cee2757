using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Gildbrook.Contract.Json;

/// <summary>
/// Records as requests, replies and saved files hold them: one compact object with a member for each field, base class
/// first. Public fields count, and private ones marked [JsonInclude]; [JsonIgnore] takes a field out.
/// </summary>
/// <remarks>
/// Nothing is ever absent: a missing text reads and writes as "", a missing list as [], a missing record as a new one.
/// Unknown members are passed over, and a member of the wrong type becomes the nearest sensible value.
/// </remarks>
public static class RecordJson
{
    private static readonly JsonSerializerOptions _options = MakeOptions();

    [ThreadStatic]
    private static Action<string>? _onLeftOut;

    /// <summary>Writes all fields of the record's own class, whatever type the caller knows it by.</summary>
    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), _options);

    /// <summary>Answers no record for an empty text.</summary>
    /// <exception cref="JsonException">The text is not one JSON object.</exception>
    public static T? Read<T>(string? text) where T : class => (T?)Read(typeof(T), text);

    /// <param name="onLeftOut">Called with the reason for each element that a list goes without, see <see cref="ListKeyAttribute"/>.</param>
    /// <inheritdoc cref="Read{T}(string?)"/>
    public static T? Read<T>(string? text, Action<string> onLeftOut) where T : class
    {
        Action<string>? outer = _onLeftOut;
        _onLeftOut = onLeftOut;
        try
        {
            return Read<T>(text);
        }
        finally
        {
            _onLeftOut = outer;
        }
    }

    /// <inheritdoc cref="Read{T}(string?)"/>
    public static object? Read(Type type, string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return null;
        return JsonSerializer.Deserialize(text, type, _options) ?? throw new JsonException("A record is an object, not null.");
    }

    internal static void ReportLeftOut(string reason) => _onLeftOut?.Invoke(reason);

    private static JsonSerializerOptions MakeOptions()
    {
        var options = new JsonSerializerOptions
        {
            IncludeFields = true,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { RecordFields.Apply } },
            Converters =
            {
                new TextConverter(),
                new SwitchConverter(),
                new NumberConverter<int>(),
                new NumberConverter<uint>(),
                new NumberConverter<long>(),
                new NumberConverter<byte>(),
                new NumberConverter<float>(),
                new NumberConverter<double>(),
                new EnumConverters(),
                new ListConverters(),
            },
        };
        options.MakeReadOnly();
        return options;
    }
}
