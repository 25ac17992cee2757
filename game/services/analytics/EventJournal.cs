using System.Text;
using System.Text.Json;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Game.Services.Analytics;

/// <summary>
/// Records what would be sent to the three event services, as one line of JSON for each event and service. Nothing
/// leaves the computer. When the disk fails, only the lines are lost.
/// </summary>
internal sealed class EventJournal
{
    public const string FileName = "events.jsonl";
    public const string FormerFileName = "events.old.jsonl";
    public const string Social = "social";
    public const string Analytics = "analytics";
    public const string Attribution = "attribution";

    /// <summary>Max size in bytes. A full file is kept as the previous one, and a new one begins.</summary>
    private const long MaxFileSize = 2_000_000;

    private readonly App _app = App.Current;
    private readonly Lock _linesLock = new();
    private readonly Lock _fileLock = new();
    private readonly StringBuilder _lines = new();
    private bool _isWriterUnderWay;

    public void Add<TValue>(string service, string eventName, IReadOnlyDictionary<string, TValue> parameters, double? valueToSum)
    {
        var line = new Dictionary<string, object?>
        {
            ["time"] = _app.Clock.UtcNow,
            ["service"] = service,
            ["event"] = eventName,
            ["parameters"] = parameters,
        };
        if (valueToSum is { } sum)
            line["sum"] = sum;

        lock (_linesLock)
        {
            _lines.Append(JsonSerializer.Serialize(line)).Append('\n');
            if (_isWriterUnderWay)
                return;
            _isWriterUnderWay = true;
        }

        _app.Options.InBackground(Write);
    }

    /// <summary>Writes the waiting lines in their order. Can be called from any thread.</summary>
    public void Write()
    {
        lock (_fileLock)
        {
            byte[] lines;
            lock (_linesLock)
            {
                lines = Encoding.UTF8.GetBytes(_lines.ToString());
                _lines.Clear();
                _isWriterUnderWay = false;
            }

            if (lines.Length == 0)
                return;

            try
            {
                IFileStore files = _app.Options.DataFiles;
                if (files.Length(FileName) > MaxFileSize)
                    files.Move(FileName, FormerFileName);
                files.Append(FileName, lines);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
            }
        }
    }
}
