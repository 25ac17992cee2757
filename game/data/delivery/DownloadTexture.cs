using Gildbrook.Contract.Assets;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Framework.Assets;

namespace Gildbrook.Game.Data.Delivery;

/// <summary>Shows a picture from the server in the image beside it: at once when it has been here before, else as soon as it has come.</summary>
/// <param name="folder">Of the downloads.</param>
public class DownloadTexture(string folder, int version) : Component
{
    private string _wanted = "";

    /// <summary>Shown from the start; empty for none.</summary>
    public string FirstImage { get; init; } = "";

    /// <summary>Without an answer the image keeps what it showed.</summary>
    /// <param name="uri">The picture's address, or its path below the one from which all downloads come. Its last part is the picture's name.</param>
    public void SetImage(string uri)
    {
        _wanted = uri;
        DownloadStore downloads = App.Downloads;
        Download what = Find(uri);
        if ((downloads.Read(what) ?? FindShipped(what.Name)) is { } kept)
            Show(what, kept);
        else
            downloads.Fetch(what, onProgress: null, _ =>
            {
                // Another may be wanted by now.
                if (!this.IsMissing() && _wanted == uri && (downloads.Read(what) ?? downloads.ReadOther(what)) is { } arrived)
                    Show(what, arrived);
            });
    }

    /// <summary>What to download for a picture, for those who need it here before it is shown.</summary>
    /// <inheritdoc cref="SetImage"/>
    public Download Find(string uri)
    {
        string address = uri.Contains("://") ? uri : $"{GlobalFunctions.ContentAddress}/{uri}";
        return new Download(folder, $"{version}", uri[(uri.LastIndexOf('/') + 1)..], address, ImageFile.IsWhole) { IsUsable = ImageFile.IsReadable };
    }

    protected override void OnCreated()
    {
        if (FirstImage.Length > 0)
            SetImage(FirstImage);
    }

    protected virtual byte[]? FindShipped(string name) => null;

    private void Show(Download what, byte[] file)
    {
        DownloadStore downloads = App.Downloads;
        if (App.Options.Pictures is ShippedPictures pictures)
            pictures.Take(what.Name, file, () => downloads.Forget(what));
        Object.Get<Image>()!.PictureName = what.Name;
    }
}
