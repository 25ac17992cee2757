using System.Globalization;

namespace Gildbrook.Game.Framework;

/// <summary>Logs with a tag, usually the name of the owner. Errors are always logged, other messages only when enabled.</summary>
public sealed class TLog(string sTag, bool logEnable)
{
    private readonly string _tag = string.IsNullOrEmpty(sTag) ? "OMSFramework.TLog" : sTag;

    public void Log(string msg)
    {
        if (logEnable)
            App.Current.Log.Info(msg, _tag);
    }

    public void LogError(string msg) => App.Current.Log.Error(msg, _tag);

    public void LogError(string format, params object[] args) => LogError(string.Format(CultureInfo.InvariantCulture, format, args));
}
