using System.Globalization;
using Gildbrook.Engine.Storage;
using Gildbrook.Engine.Time;

namespace Gildbrook.Game.Framework.Errors;

/// <summary>
/// A file of dated entries that starts anew once it is full. It may be written from any thread, and a disk that fails
/// costs the entry: reporting it would only write here again.
/// </summary>
public sealed class LogFile(IFileStore files, Clock clock, string name)
{
    public const long MaxFileSize = 20_480_000;

    private readonly Lock _lock = new();

    public void Append(string text)
    {
        lock (_lock)
        {
            try
            {
                if (files.Length(name) > MaxFileSize)
                    files.Move(name, FindFreeName());
                string time = clock.LocalNow.ToString("yyyyMMdd HH:mm:ss.fff", CultureInfo.InvariantCulture);
                files.AppendText(name, $"{time} {text}\n");
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
            }
        }
    }

    private string FindFreeName()
    {
        int number = 0;
        while (files.Exists($"{name}.max{number}"))
            number++;
        return $"{name}.max{number}";
    }
}
