using System.Text;
using System.Text.Json;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Game.Services.Analytics;

/// <summary>
/// What the three services behind the events would be told: one line of JSON for each event and service. Nothing of it
/// leaves the machine. A disk that fails costs the lines and nothing else.
/// </summary>
internal sealed class EventJournal
{
    public const string FileName = "events.jsonl";
    public const string FormerFileName = "events.old.jsonl";
    public const string Social = "social";
    public const string Analytics = "analytics";
    public const string Attribution = "attribution";

    /// <summary>In bytes; a full file becomes the former one.</summary>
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

    /// <summary>Any thread may call it; the lines keep their order.</summary>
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
