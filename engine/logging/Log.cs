namespace Gildbrook.Engine.Logging;

/// <summary>The values are written to files and read by tools.</summary>
public enum LogKind
{
    Error = 0,
    Warning = 2,
    Log = 3,
    Exception = 4,
}

public readonly record struct LogEntry(LogKind Kind, string Tag, string Message, string StackTrace);

/// <summary>The app's log stream. Listeners write files, fill a console or fail a test.</summary>
public sealed class Log
{
    private readonly HashSet<string> _saidOnce = [];
    private bool _isWriting;

    /// <summary>Raised on the app's thread. What a listener logs itself goes nowhere, so a failing listener can't loop.</summary>
    public event Action<LogEntry>? Written;

    /// <summary>While off, plain messages are dropped; warnings, errors and exceptions always pass.</summary>
    public bool IsEnabled { get; set; } = true;

    /// <summary>Errors and exceptions since the start.</summary>
    public int ErrorCount { get; private set; }

    public void Info(string message, string tag = "")
    {
        if (IsEnabled)
            Write(new LogEntry(LogKind.Log, tag, message, ""));
    }

    public void Warning(string message, string tag = "") => Write(new LogEntry(LogKind.Warning, tag, message, ""));

    public void Error(string message, string tag = "") =>
        Write(new LogEntry(LogKind.Error, tag, message, Environment.StackTrace));

    public void Exception(Exception exception, string tag = "") =>
        Write(new LogEntry(LogKind.Exception, tag, $"{exception.GetType().FullName}: {exception.Message}", exception.ToString()));

    /// <summary>An error said once a run, however often its cause returns: missing pictures, sounds, clips.</summary>
    public void ErrorOnce(string message, string tag = "")
    {
        if (_saidOnce.Add(message))
            Error(message, tag);
    }

    private void Write(LogEntry entry)
    {
        if (entry.Kind is LogKind.Error or LogKind.Exception)
            ErrorCount++;
        if (_isWriting)
            return;

        _isWriting = true;
        foreach (Action<LogEntry> listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(entry);
            }
            catch (Exception)
            {
                // There is nowhere left to report to.
            }
        }

        _isWriting = false;
    }
}
