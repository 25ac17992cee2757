namespace Gildbrook.Game.Home.Story;

/// <summary>Saves a picture of the last finished room.</summary>
public static class EpisodeScreenShotCapture
{
    public const string FilePathScreenShot = "episode_completed.png";

    /// <param name="onComplete">
    /// Called with the picture as PNG, even when it can't be saved, or with null when there is no window.
    /// </param>
    public static void TakeScreenShot(Action<byte[]?> onComplete) => App.Current.Screen.TakePicture(picture =>
    {
        if (picture is not null)
            Keep(picture);
        onComplete(picture);
    });

    private static void Keep(byte[] picture)
    {
        try
        {
            App.Current.Options.DataFiles.Write(FilePathScreenShot, picture);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Warning($"The picture of the room can't be kept: {exception.Message}");
        }
    }
}
