using Gildbrook.Game.Data.Delivery;

namespace Gildbrook.Game.Lobby.Sale;

/// <summary>
/// Shows a picture of the sale. Pictures shipped with the game are never downloaded, so a new version needs a new name.
/// </summary>
public sealed class DownloadTexture_Sale : DownloadTexture
{
    private const int Version = 1;

    /// <param name="uri">Empty for no picture.</param>
    public DownloadTexture_Sale(string uri)
        : base("SaleTexture", Version) => FirstImage = uri;

    protected override byte[]? FindShipped(string name) => App.Options.PackageFiles.Read(name);
}
