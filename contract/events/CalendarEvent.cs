using System.Globalization;
using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Events;

/// <summary>An event that lasts some days and repeats. Each round starts at midnight UTC.</summary>
public sealed class CalendarEvent
{
    public const string League = "league";
    public const string Sale = "sale";
    public const string SpecialOffer = "special offer";
    public const string SeasonPack = "seasonal pack";
    public const string LimitedTimeRoom = "period event";
    public const string PartyTime = "party time";

    public static readonly string[] Names = [League, Sale, SpecialOffer, SeasonPack, LimitedTimeRoom, PartyTime];

    private const string DayFormat = "yyyy-MM-dd";

    /// <summary>Longer times would leave the calendar.</summary>
    public const int MaxDays = 10000;

    /// <summary>Name of the event, one of <see cref="Names"/>.</summary>
    [ListKey]
    public string @event = "";

    /// <summary>First day, such as "2026-01-05".</summary>
    public string from = "";
    public int days;

    /// <summary>Days from the start of one round to the next.</summary>
    public int every;

    public bool IsReadable =>
        days <= MaxDays && every is > 0 and <= MaxDays
        && DateTimeOffset.TryParseExact(from, DayFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out _);

    /// <summary>Returns the round that is running at that time, or else the last one before it.</summary>
    public EventRound FindRound(DateTimeOffset time)
    {
        int number = (int)Math.Floor((time - First).TotalDays / every);
        DateTimeOffset start = First.AddDays((double)number * every);
        return new EventRound(
            number,
            (int)(start - DateTimeOffset.UnixEpoch).TotalDays,
            start.AddDays(days),
            number < 0 ? First : start.AddDays(every));
    }

    /// <summary>Returns null between two rounds and before the first one.</summary>
    public EventRound? FindRunning(DateTimeOffset time) =>
        FindRound(time) is { Number: >= 0 } round && time < round.End ? round : null;

    private DateTimeOffset First =>
        DateTimeOffset.ParseExact(from, DayFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
}

/// <param name="Number">Index of the round, from 0. A later round can have the same one when the dates of the event change.</param>
/// <param name="Id">Identifies the round in stored files: its first day, counted from 1970.</param>
/// <param name="NextStart">Start of the following round.</param>
public readonly record struct EventRound(int Number, int Id, DateTimeOffset End, DateTimeOffset NextStart)
{
    /// <summary>Whether this is the stored round. Older versions stored its number.</summary>
    public bool Is(int storedId) => storedId == Id || storedId == Number;
}
