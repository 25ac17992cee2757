using System.Globalization;

namespace Gildbrook.Game.Framework;

/// <summary>Developer logging under a tag, usually the owner's name. Errors are written whatever the flag says.</summary>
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
