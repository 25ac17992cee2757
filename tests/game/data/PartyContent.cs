using Gildbrook.Content;
using Gildbrook.Contract.Events;
using Gildbrook.Server.Content;

namespace Gildbrook.Game.Tests.Data;

internal static class PartyContent
{
    /// <summary>Returns server content in which the party time runs on two days of each week.</summary>
    public static ServedFolder ServeParty()
    {
        ServedFolder served = Serve();
        string today = new Engine.AppOptions().StartTime.UtcDateTime.ToString("yyyy-MM-dd", null);
        served.Content.Tables.calendar.Add(new CalendarEvent { @event = CalendarEvent.PartyTime, from = today, days = 2, every = 7 });
        return served;
    }

    /// <summary>Returns server content without a party time.</summary>
    public static ServedFolder Serve()
    {
        var served = new ServedFolder(ContentFolder.ServedPath, static _ => { });
        served.Content.Tables.calendar.RemoveAll(static row => row.@event == CalendarEvent.PartyTime);
        return served;
    }
}
