using System.Collections.Concurrent;
using System.Globalization;

namespace Gildbrook.Desktop.Scripts;

/// <summary>
/// The lines of a script: either a whole file, sorted by frame, or lines that are written while the game is running.
/// </summary>
public sealed class ScriptLines
{
    private readonly Queue<(int Frame, string[] Words)> _steps = [];
    private readonly BlockingCollection<string>? _written;
    private readonly bool _waits;

    public ScriptLines(IEnumerable<string> file)
    {
        IEnumerable<(int Frame, string[] Words)> steps = file.Select(static line => Split(line, frame: 0));
        foreach ((int Frame, string[] Words) step in steps.Where(static step => step.Words.Length > 0).OrderBy(static step => step.Frame))
            _steps.Enqueue(step);
    }

    /// <param name="waits">Stops the game until the next line is available, so that the run can be repeated exactly.</param>
    public ScriptLines(TextReader input, bool waits)
    {
        _waits = waits;
        _written = [];
        new Thread(() =>
        {
            while (input.ReadLine() is { } line)
                _written.Add(line);
            _written.CompleteAdding();
        })
        { IsBackground = true }.Start();
    }

    public bool IsWritten => _written is not null;

    /// <summary>Returns the next line when its frame has been reached.</summary>
    public bool TryPeek(int frame, out string[] words)
    {
        while (_steps.Count == 0 && _written is not null && _written.TryTake(out string? line, _waits ? Timeout.Infinite : 0))
        {
            if (Split(line, frame) is { Words.Length: > 0 } step)
                _steps.Enqueue(step);
        }

        bool isThere = _steps.TryPeek(out (int Frame, string[] Words) next) && next.Frame <= frame;
        words = isThere ? next.Words : [];
        return isThere;
    }

    public void Dequeue() => _steps.Dequeue();

    /// <summary>Returns null at the end.</summary>
    public string? DescribeNext() => _steps.TryPeek(out (int Frame, string[] Words) step) ? string.Join(' ', step.Words) : null;

    /// <param name="frame">Used for a line without a frame number.</param>
    private static (int Frame, string[] Words) Split(string line, int frame)
    {
        string[] words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return words.Length > 0
            && int.TryParse(words[0], NumberStyles.None, CultureInfo.InvariantCulture, out int number)
                ? (number, words[1..])
                : (frame, words);
    }
}
