namespace Gildbrook.Game.Home.Story;

/// <summary>Keeps a picture of the room that was finished last.</summary>
public static class EpisodeScreenShotCapture
{
    public const string FilePathScreenShot = "episode_completed.png";

    /// <param name="onComplete">Told the picture as PNG; null where there is no window.</param>
    public static void TakeScreenShot(Action<byte[]?> onComplete) => App.Current.Screen.TakePicture(picture =>
    {
        if (picture is not null)
            App.Current.Options.DataFiles.Write(FilePathScreenShot, picture);
        onComplete(picture);
    });
}
