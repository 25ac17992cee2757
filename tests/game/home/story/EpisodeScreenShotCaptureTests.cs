using Gildbrook.Engine;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Home.Story;
using Gildbrook.Game.Tests.Data;

namespace Gildbrook.Game.Tests.Home.Story;

public sealed class EpisodeScreenShotCaptureTests
{
    /// <summary>The room's reward is given after the picture is taken.</summary>
    [Fact]
    public void The_story_goes_on_when_the_disk_has_no_room_for_the_picture()
    {
        using var app = new App(new AppOptions { DataFiles = new HeldFiles(new MemoryFiles()) { IsHeld = false, IsFull = true } });
        app.Screen.Photographer = static (take, _) => take([1, 2, 3]);
        byte[]? taken = null;
        EpisodeScreenShotCapture.TakeScreenShot(picture => taken = picture);
        app.Run(0.1);

        Assert.Equal([1, 2, 3], taken);
    }
}
