using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Data.Notices;

/// <summary>
/// Notices that bring the player back: refilled lives, and a message for each day of the first week. The list is
/// created when the player leaves the window, stored in a file, and deleted when they return.
/// </summary>
public static class PalisandePushMessages
{
    private const string FileName = "notifications.json";
    private const int Day = 86400;
    private const int Days = 7;

    private static readonly AppState<PushSchedule> _schedule = new(static () => new PushSchedule());

    /// <param name="life">Must be up to date.</param>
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

    /// <summary>Returns the next due notice, or null. Each notice is returned once.</summary>
    public static PushNotice? TakeDue()
    {
        List<PushNotice> notices = _schedule.Value.notices;
        if (notices.Count == 0 || notices[0].time > App.Current.Clock.UtcNow.ToUnixTimeSeconds())
            return null;

        PushNotice due = notices[0];
        notices.RemoveAt(0);
        return due;
    }

    /// <summary>Changes the file. Errors are ignored, since they don't matter to the player.</summary>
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
