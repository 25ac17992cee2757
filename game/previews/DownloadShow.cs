using System.Text;
using Gildbrook.Game.Data.Delivery.Resources;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Previews;

/// <summary>Fetches a bundle and what it needs, with "--server ADDRESS", and shows what is in it.</summary>
internal sealed class DownloadShow : Component
{
    private readonly AssetBundleLoaderDownloadResource _loader = new();
    private readonly Slider _progress;
    private readonly Label _text = new("", 40, outline: Theme.OnDark);

    private DownloadShow(Image fill) => _progress = new Slider(fill) { IsInteractable = false };

    public static Box Build()
    {
        var fill = new Image("bar_fill");
        var show = new DownloadShow(fill);
        return new Box("Download", size: (1200, 300))
        {
            new Box("Bar", at: (0, 60), size: (900, 56))
            {
                new Image("bar_track"),
                new Box("Fill", at: (0, 1), size: (-22, -24), Anchor.Fill) { fill },
                show._progress,
            },
            new Box("Text", at: (0, -60), size: (1200, 120)) { show._text },
            show,
        };
    }

    protected override void OnStarted() => _loader.CheckDownload(["postcard"], bytes =>
    {
        _text.Text = $"{bytes} bytes";
        _loader.Download(share => _progress.Value = share, ShowPostcard, Fail);
    }, Fail);

    private void ShowPostcard()
    {
        _progress.Value = 1;
        _text.Text = Encoding.UTF8.GetString(_loader.GetAssetFromAssetBundle("postcard")!);
    }

    private void Fail(E_FailReason reason) => _text.Text = reason.ToString();
}
