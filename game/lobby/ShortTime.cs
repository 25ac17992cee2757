using Gildbrook.Game.Data;

namespace Gildbrook.Game.Lobby;

/// <summary>Writes a time left for places with little room: while there are days, the seconds are left out.</summary>
internal static class ShortTime
{
    private const int Day = 86400;
    private const int SecondsLength = 3;

    public static string Write(int left)
    {
        string time = GlobalFunctions.GetTimeString(left);
        return left < Day ? time : time[..^SecondsLength];
    }
}
