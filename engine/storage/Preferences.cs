using System.Globalization;
using System.Text.Json;
using Gildbrook.Engine.Logging;

namespace Gildbrook.Engine.Storage;

/// <summary>Small values that outlive the run. Each change is on disk before the call returns.</summary>
public sealed class Preferences
{
    public const string FileName = "preferences.json";

    private readonly IFileStore _files;
    private readonly Log _log;
    private readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);

    internal Preferences(IFileStore files, Log log)
    {
        _files = files;
        _log = log;
        Load();
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : fallback;

    public string GetText(string key, string fallback = "") => _values.GetValueOrDefault(key, fallback);

    public void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetText(string key, string value)
    {
        if (_values.TryGetValue(key, out string? old) && old == value)
            return;

        _values[key] = value;
        Save();
    }

    public void Delete(string key)
    {
        if (_values.Remove(key))
            Save();
    }

    private void Load()
    {
        byte[]? content = _files.Read(FileName);
        if (content is null)
            return;

        try
        {
            foreach ((string key, string? value) in JsonSerializer.Deserialize<Dictionary<string, string?>>(content) ?? [])
                _values[key] = value ?? "";
        }
        catch (JsonException exception)
        {
            _log.Warning($"Preferences are unreadable and start anew; the old file is kept as {_files.SetAside(FileName)}: {exception.Message}");
        }
    }

    private void Save()
    {
        try
        {
            _files.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(_values));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _log.Exception(exception);
        }
    }
}
