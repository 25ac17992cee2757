using Gildbrook.Game.Data.Delivery;

namespace Gildbrook.Game.Lobby.Sale;

/// <summary>Shows one of the sale's pictures. A picture that ships with the game is never downloaded, so a new one needs a new name.</summary>
public sealed class DownloadTexture_Sale : DownloadTexture
{
    private const int Version = 1;

    /// <param name="uri">Empty for none.</param>
    public DownloadTexture_Sale(string uri)
        : base("SaleTexture", Version) => FirstImage = uri;

    protected override byte[]? FindShipped(string name) => App.Options.PackageFiles.Read(name);
}
