namespace Gildbrook.Game.Data.Notices;

/// <summary>As it stands in the file.</summary>
public sealed class PushSchedule
{
    public List<PushNotice> notices = [];
}

public sealed class PushNotice
{
    /// <summary>Seconds since 1970 in UTC.</summary>
    public long time;
    public string text = "";
}
