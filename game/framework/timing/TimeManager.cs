using System.Text;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Timing;

/// <summary>
/// Named countdowns in seconds. They keep running while the computer sleeps, and setting the clock back doesn't extend
/// them. An ended countdown keeps its name until it is removed.
/// </summary>
public static class TimeManager
{
    /// <summary>Max rounding error of summed tick lengths.</summary>
    private const double Tolerance = 1e-3;

    private const int GraceSeconds = 2;

    private static readonly AppState<Dictionary<string, TimeCounter>> _timers = new(() => []);

    /// <summary>Starts a countdown. An existing one gets the new time, but keeps its interval.</summary>
    /// <param name="interval">Seconds between two updates.</param>
    public static void Add(string key, float time, float interval)
    {
        if (Contain(key))
            RefreshTime(key, time);
        else
            _timers.Value[key] = Start(time, interval);
    }

    /// <summary>
    /// Starts a countdown with the remaining time that the server has sent, and a little more for actions in the last moment.
    /// With 0, the countdown has ended.
    /// </summary>
    public static void AddWithGrace(string key, int secondsLeft) =>
        Add(key, secondsLeft > 0 ? secondsLeft + GraceSeconds : 0, interval: 1);

    public static void Remove(string key) => _timers.Value.Remove(key);

    public static bool Contain(string key) => _timers.Value.ContainsKey(key);

    /// <summary>Returns 0 for an ended or unknown countdown.</summary>
    public static float getRemainTime(string key)
    {
        if (!_timers.Value.TryGetValue(key, out TimeCounter counter))
            return 0;

        Engine.Time.Clock clock = App.Current.Clock;
        double left = Math.Min((counter.CalendarEnd - clock.UtcNow).TotalSeconds, counter.RealEnd - clock.RealTime);
        return (float)Math.Max(Math.Ceiling((left - Tolerance) / counter.Interval) * counter.Interval, 0);
    }

    public static void RefreshTime(string key, float time)
    {
        if (_timers.Value.TryGetValue(key, out TimeCounter counter))
            _timers.Value[key] = Start(time, counter.Interval);
    }

    /// <summary>Formats a time as "01:01:01". Hours can exceed 99.</summary>
    public static StringBuilder parseHourMinSec(int sec, StringBuilder text) =>
        text.Append($"{MakeTwoDigit(sec / 3600)}:{MakeTwoDigit(sec / 60 % 60)}:{MakeTwoDigit(sec % 60)}");

    /// <summary>Formats a time as "1D01:01:01" when it is longer than a day.</summary>
    public static StringBuilder parseDayHourMinSec(int sec, StringBuilder text) =>
        sec <= 86400
            ? parseHourMinSec(sec, text)
            : parseHourMinSec(sec % 86400, text.Append($"{sec / 86400}{LocalizationText.Show("Common_Day")}"));

    public static string MakeTwoDigit(int n) => n < 10 ? $"0{n}" : $"{n}";

    private static TimeCounter Start(float time, float interval)
    {
        Engine.Time.Clock clock = App.Current.Clock;
        return new TimeCounter(clock.UtcNow.AddSeconds(time), clock.RealTime + time, interval);
    }

    private readonly record struct TimeCounter(DateTimeOffset CalendarEnd, double RealEnd, float Interval);
}
