using System.Globalization;

namespace Gildbrook.Contract.Events;

/// <summary>Something that runs for some days again and again, always from midnight in UTC.</summary>
public sealed class CalendarEvent
{
    public const string League = "league";
    public const string Sale = "sale";
    public const string SpecialOffer = "special offer";
    public const string SeasonPack = "seasonal pack";
    public const string LimitedTimeRoom = "period event";
    public const string PartyTime = "party time";

    /// <summary>One of these.</summary>
    public string @event = "";

    /// <summary>The first day, such as "2026-01-05".</summary>
    public string from = "";
    public int days;

    /// <summary>Days from one start to the next.</summary>
    public int every;

    /// <summary>The round that runs at that time or ran last.</summary>
    public EventRound FindRound(DateTimeOffset time) => GetRound((int)Math.Floor((time - First).TotalDays / every));

    /// <summary>Null between two rounds.</summary>
    public EventRound? FindRunning(DateTimeOffset time) => FindRound(time) is var round && time < round.End ? round : null;

    /// <param name="number">From 0.</param>
    public EventRound GetRound(int number)
    {
        DateTimeOffset start = First.AddDays((double)number * every);
        return new EventRound(number, start.AddDays(days), start.AddDays(every));
    }

    private DateTimeOffset First => DateTimeOffset.Parse(from, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
}

/// <param name="NextStart">Of the round after it.</param>
public readonly record struct EventRound(int Number, DateTimeOffset End, DateTimeOffset NextStart);
