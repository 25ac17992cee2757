namespace Gildbrook.Game.Home.Story;

/// <summary>Keeps a picture of the room that was finished last.</summary>
public static class EpisodeScreenShotCapture
{
    public const string FilePathScreenShot = "episode_completed.png";

    /// <param name="onComplete">Told the picture as PNG, also when it can't be kept; null where there is no window.</param>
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
