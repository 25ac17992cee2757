using Gildbrook.Contract.Assets;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Framework.Assets;

namespace Gildbrook.Game.Data.Delivery;

/// <summary>Shows a picture from the server in the image beside it: at once when it has been here before, else as soon as it has come.</summary>
/// <param name="folder">Of the downloads.</param>
public class DownloadTexture(string folder, int version) : Component
{
    private Download? _wanted;

    /// <summary>Of pictures in the same folder that have not grown old either.</summary>
    public IReadOnlyList<int> OtherVersions { get; init; } = [];

    /// <summary>Shown from the start; empty for none.</summary>
    public string FirstImage { get; init; } = "";

    /// <summary>Without an answer the image keeps what it showed.</summary>
    /// <param name="uri">The picture's address, or its path below the one from which all downloads come. Its last part names the picture.</param>
    public void SetImage(string uri) => SetImage(Find(uri));

    /// <summary>What to download for a picture, for those who need it here before it is shown.</summary>
    /// <inheritdoc cref="SetImage"/>
    public Download Find(string uri)
    {
        string address = uri.Contains("://") ? uri : $"{GlobalFunctions.ContentAddress}/{uri}";
        string path = uri.Split('?')[0];
        return Describe(FileNames.For(uri[(path.LastIndexOf('/') + 1)..]), address);
    }

    protected Download Describe(string name, string address) =>
        new(folder, $"{version}", name, address, ImageFile.IsWhole) { IsUsable = ImageFile.IsReadable };

    protected void SetImage(Download what)
    {
        _wanted = what;
        DownloadStore downloads = App.Downloads;
        if ((downloads.Read(what) ?? FindShipped(what.Name)) is { } kept)
            Show(what, kept);
        else
            downloads.Fetch(what, onProgress: null, end =>
            {
                if (end == DownloadEnd.Kept)
                    downloads.DeleteOlder(folder, [version, .. OtherVersions]);
                // Another may be wanted by now.
                if (!this.IsMissing() && _wanted == what && (downloads.Read(what) ?? downloads.ReadOther(what)) is { } arrived)
                    Show(what, arrived);
            });
    }

    /// <summary>Shows nothing, and not what is still on its way either.</summary>
    protected void Forget()
    {
        _wanted = null;
        Object.Get<Image>()!.PictureName = "";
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
