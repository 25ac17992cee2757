using Gildbrook.Game.Data;

namespace Gildbrook.Game.Lobby;

/// <summary>Formats a remaining time for narrow places. With days left, the seconds are omitted.</summary>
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
