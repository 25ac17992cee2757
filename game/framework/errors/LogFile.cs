using System.Globalization;
using Gildbrook.Engine.Storage;
using Gildbrook.Engine.Time;

namespace Gildbrook.Game.Framework.Errors;

/// <summary>
/// A file of dated entries. When it is full, a new one begins. Can be called from any thread. If the disk fails, the
/// entry is lost, since reporting the failure would write to the same disk.
/// </summary>
public sealed class LogFile(IFileStore files, Clock clock, string name)
{
    public const long MaxFileSize = 20_480_000;

    private const int KeptFullFiles = 2;

    private readonly Lock _lock = new();

    public void Append(string text)
    {
        lock (_lock)
        {
            try
            {
                if (files.Length(name) > MaxFileSize)
                    RollOver();
                string time = clock.LocalNow.ToString("yyyyMMdd HH:mm:ss.fff", CultureInfo.InvariantCulture);
                files.AppendText(name, $"{time} {text}\n");
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
            }
        }
    }

    /// <summary>Renames the full file with the next number and deletes all but the last few older ones.</summary>
    private void RollOver()
    {
        string full = $"{name}.max";
        string folder = name[..Math.Max(name.LastIndexOf('/'), 0)];
        List<int> numbers = [];
        foreach (string file in files.List(folder))
        {
            if (file.StartsWith(full, StringComparison.Ordinal)
                && int.TryParse(file[full.Length..], NumberStyles.None, CultureInfo.InvariantCulture, out int number))
                numbers.Add(number);
        }

        int next = numbers.DefaultIfEmpty(-1).Max() + 1;
        files.Move(name, full + next);
        foreach (int old in numbers.Where(number => number <= next - KeptFullFiles))
            files.Delete(full + old);
    }
}
