using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Unused;

/// <summary>Sends a screenshot to the developers' server when a developer clicks it.</summary>
public sealed class ScreenCaptureAndSend : Component
{
    private const int PatienceSeconds = 20;

    private static readonly AppState<string> _address = new(static () => "http://localhost:5281/level_screenshot_upload");
    private static readonly TLog _log = new("ScreenCapture", true);

    private readonly Label _result = new("", 32, outline: Theme.OnDark) { Align = TextAlign.Left };

    private ScreenCaptureAndSend()
    {
    }

    public static string Address
    {
        get => _address.Value;
        set => _address.Value = value;
    }

    public static SceneObject Build()
    {
        var capture = new ScreenCaptureAndSend();
        return new Box("Capture", at: (350, -150), size: (200, 100), Anchor.TopLeft)
        {
            new Image(Picture.White),
            new Label("Capture", 32, Theme.Ink),
            new Button(capture.Send),
            new Box("Result", at: (520, 0), size: (800, 60)) { capture._result },
            capture,
        };
    }

    private void Send() => App.Screen.TakePicture(picture =>
    {
        if (picture is null)
            return;

        App.Web.PostFile(
            Address,
            [new("level", "2"), new("version", "development"), new("app_name_abbrev", DefineValues.AppCodeString)],
            "screenshot",
            picture,
            PatienceSeconds,
            reply => ShowResult(reply.IsSuccess ? "Finished Uploading Screenshot" : $"{reply.Status} {reply.Fault}"));
    }, isJpeg: true);

    private void ShowResult(string result)
    {
        _log.Log(result);
        _result.Text = result;
    }
}
