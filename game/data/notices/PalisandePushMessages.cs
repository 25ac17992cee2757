using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Data.Notices;

/// <summary>
/// What calls the player back: lives, and a few words for each day of the first week. The list is made anew whenever he leaves
/// and is gone when he returns; it stands in a file meanwhile.
/// </summary>
public static class PalisandePushMessages
{
    private const string FileName = "notifications.json";
    private const int Day = 86400;
    private const int Days = 7;

    private static readonly AppState<PushSchedule> _schedule = new(static () => new PushSchedule());

    /// <param name="life">Up to date.</param>
    public static void SetAllNotifications(LifeInfo life)
    {
        List<PushNotice> notices = _schedule.Value.notices;
        notices.Clear();
        if (life.life_count == 0)
            NotificationMessage("Push_New_Life", life.remainTime);
        if (life.GetRemainTimeToFull() > 0)
            NotificationMessage("Push_Lives_Full", life.GetRemainTimeToFull());
        for (int day = 1; day <= Days; day++)
            NotificationMessage($"Push_Day_{day}", day * Day);
        ChangeFile(static files => files.WriteText(FileName, RecordJson.Write(_schedule.Value)));
    }

    public static void ClearAllNotifications()
    {
        _schedule.Value.notices.Clear();
        ChangeFile(static files => files.Delete(FileName));
    }

    /// <summary>Null while nothing is due. Each notice is answered once.</summary>
    public static PushNotice? TakeDue()
    {
        List<PushNotice> notices = _schedule.Value.notices;
        if (notices.Count == 0 || notices[0].time > App.Current.Clock.UtcNow.ToUnixTimeSeconds())
            return null;

        PushNotice due = notices[0];
        notices.RemoveAt(0);
        return due;
    }

    /// <summary>Another program may hold it. That is no reason to bother the player.</summary>
    private static void ChangeFile(Action<IFileStore> change)
    {
        try
        {
            change(App.Current.Options.DataFiles);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Warning($"The notices' file stays as it is: {exception.Message}");
        }
    }

    private static void NotificationMessage(string term, int seconds) => _schedule.Value.notices.Add(new PushNotice
    {
        time = App.Current.Clock.UtcNow.ToUnixTimeSeconds() + seconds,
        text = LocalizationText.Show(term),
    });
}
