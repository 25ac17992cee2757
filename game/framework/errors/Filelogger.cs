namespace Gildbrook.Game.Framework.Errors;

/// <summary>Writes the error log.</summary>
public static class Filelogger
{
    public const string LogFileName = "error.txt";

    /// <summary>Path within the cache folder.</summary>
    public const string LogFilePath = $"Log/{LogFileName}";

    private static readonly AppState<LogFile> _errorFile = new(
        static () => new LogFile(App.Current.Options.CacheFiles, App.Current.Clock, LogFilePath));

    internal static LogFile ErrorFile => _errorFile.Value;

    public static void ErrorLog(string logmsg) => ErrorFile.Append(logmsg);
}
