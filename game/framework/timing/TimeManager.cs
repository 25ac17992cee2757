using System.Text;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Timing;

/// <summary>Countdowns by name, in seconds. An ended one keeps its name until it is removed.</summary>
public static class TimeManager
{
    private static readonly AppState<Dictionary<string, TimeCounter>> _timers = new(() => []);

    /// <summary>A known countdown only gets the new time: its interval and listeners stay.</summary>
    public static void Add(string key, float time, float interval)
    {
        if (getTimeCounter(key) is { } known)
            known.RefreshTime(time);
        else
            _timers.Value[key] = new TimeCounter(time, interval);
    }

    public static void AddTickListener(string key, Action<float> listener) => getTimeCounter(key)?.AddIntervalListener(listener);

    public static void RemoveTickListener(string key, Action<float> listener) => getTimeCounter(key)?.RemoveIntervalListener(listener);

    public static void Remove(string key)
    {
        if (_timers.Value.Remove(key, out TimeCounter? counter))
            counter.Dispose();
    }

    public static bool Contain(string key) => _timers.Value.ContainsKey(key);

    public static float getRemainTime(string key) => getTimeCounter(key)?.GetRemainTime() ?? 0;

    public static void RefreshTime(string key, float time) => getTimeCounter(key)?.RefreshTime(time);

    public static TimeCounter? getTimeCounter(string key) => _timers.Value.GetValueOrDefault(key);

    public static void Start(string key) => getTimeCounter(key)?.Start();

    public static void Pause(string key) => getTimeCounter(key)?.Pause();

    /// <summary>"01:01:01"; hours go on past 99.</summary>
    public static StringBuilder parseHourMinSec(int sec, StringBuilder text) =>
        text.Append($"{MakeTwoDigit(sec / 3600)}:{MakeTwoDigit(sec / 60 % 60)}:{MakeTwoDigit(sec % 60)}");

    /// <summary>"1D01:01:01" for more than a day.</summary>
    public static StringBuilder parseDayHourMinSec(int sec, StringBuilder text) =>
        sec <= 86400 ? parseHourMinSec(sec, text) : parseHourMinSec(sec % 86400, text.Append($"{sec / 86400}{LocalizationText.Show("Common_Day")}"));

    public static string MakeTwoDigit(int n) => n < 10 ? $"0{n}" : $"{n}";
}
