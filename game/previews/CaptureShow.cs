using Gildbrook.Game.Framework.Assets;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Previews;

/// <summary>Sends screenshots, and shows those that the server has received.</summary>
internal sealed class CaptureShow : Component, IFrameStep
{
    private readonly Image _image = new() { KeepsShape = true };
    private byte[]? _shown;
    private int _count;

    public static Box Build()
    {
        var show = new CaptureShow();
        return new Box("Captures", anchor: Anchor.Fill)
        {
            ScreenCaptureAndSend.Build(),
            new Box("Arrived", at: (0, -120), size: (1120, 630)) { show._image },
            show,
        };
    }

    public void FrameStep(float seconds)
    {
        if (App.Options is not { Web: PreviewServer { Screenshot: { } arrived }, Pictures: ShippedPictures pictures } || arrived == _shown)
            return;

        _shown = arrived;
        string name = $"capture{++_count}";
        pictures.Take(name, arrived, static () => { });
        _image.PictureName = name;
    }
}
