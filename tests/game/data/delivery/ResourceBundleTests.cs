using System.Text;
using Gildbrook.Game.Data.Delivery.Resources;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Data.Delivery;

/// <summary>A postcard needs the stamps.</summary>
public sealed class ResourceBundleTests : IDisposable
{
    private readonly ServedGame _game = new();
    private readonly AssetBundleLoaderDownloadResource _loader = new();
    private readonly List<E_FailReason> _failures = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_a_bundle_needs_comes_with_it_and_goes_with_its_last_user()
    {
        Assert.True(Check("PostCard") > 0);
        Assert.Null(_loader.GetAssetFromAssetBundle("postcard"));
        Download();
        Assert.Equal(0, Check("postcard"));

        Assert.Contains("Dwellmont", Encoding.UTF8.GetString(_loader.GetAssetFromAssetBundle("postcard")!));
        AssetBundleData postcard = _loader.GetAssetBundleData("postcard")!;
        AssetBundleData stamps = _loader.GetAssetBundleData("stamps")!;
        Assert.NotNull(_loader.GetAssetFromAssetBundle("stamps"));
        Assert.True(stamps.UnloadAsset("stamps"));
        Assert.True(stamps.isLoaded);
        Assert.True(postcard.UnloadAsset("postcard"));
        Assert.Equal((false, false), (postcard.isLoaded, stamps.isLoaded));
        Assert.False(postcard.UnloadAsset("postcard"));
        Assert.Empty(_failures);
    }

    [Fact]
    public void Each_failure_is_told_once_with_its_reason()
    {
        Check("letter");
        Check("postcard");
        _game.Switches.IsOffline = true;
        Download();
        Check("postcard");
        _game.Downloads.Delete("DownloadResource/list/Android");
        Check("postcard");
        Assert.Equal([E_FailReason.RESOURCE_NOT_IN_LIST, E_FailReason.RESOURCE_NETWORK, E_FailReason.MANAGE_NOT_EXIST], _failures);
    }

    private long Check(string name)
    {
        long bytes = -1;
        _loader.CheckDownload([name], found => bytes = found, _failures.Add);
        _game.Run(0.5);
        return bytes;
    }

    private void Download()
    {
        _loader.Download(static _ => { }, static () => { }, _failures.Add);
        _game.Run(0.5);
    }
}
