using System.Text;
using Gildbrook.Engine;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Previews;
using Gildbrook.Game.Tests.Data;
using Gildbrook.Game.Unused.Resources;

namespace Gildbrook.Game.Tests.Unused.Resources;

/// <summary>In these tests the bundle "postcard" depends on the bundle "stamps".</summary>
public sealed class ResourceBundleTests : IDisposable
{
    private readonly MemoryFiles _files = new();
    private readonly HeldFiles _disk;
    private readonly PreviewServer _server = new();
    private readonly App _app;
    private readonly List<E_FailReason> _failures = [];
    private readonly List<ResourceProgress> _progress = [];
    private AssetBundleLoaderDownloadResource _loader;

    public ResourceBundleTests()
    {
        _disk = new HeldFiles(_files) { IsHeld = false };
        _app = new App(new AppOptions { CacheFiles = _disk, Web = _server });
        _loader = new AssetBundleLoaderDownloadResource();
    }

    public void Dispose()
    {
        _app.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData(E_AssetBundleType.RESOURCE, true)]
    [InlineData(E_AssetBundleType.JSON_DATA, false)]
    public void What_a_bundle_needs_comes_with_it_and_goes_with_its_last_user(E_AssetBundleType type, bool isPlain)
    {
        _loader = new AssetBundleLoaderDownloadResource(type);
        long bytes = Check("PostCard");
        Assert.Null(_loader.GetAssetFromAssetBundle("postcard"));
        Download();
        Assert.Equal((bytes, 2, 2), (_progress[^1].Total, _progress[^1].Number, _progress[^1].Count));
        Assert.Equal(
            bytes,
            _progress
                .Where(static step => step.Received == step.Size)
                .DistinctBy(static step => step.Number)
                .Sum(static step => step.Size));
        Assert.Equal(
            isPlain,
            _files
                .List("")
                .Where(static file => file.EndsWith("/postcard", StringComparison.Ordinal))
                .All(file => _files.Read(file) is [(byte)'P', (byte)'K', ..]));

        // The next run finds all files already downloaded.
        _loader = new AssetBundleLoaderDownloadResource(type);
        Assert.Equal(0, Check("postcard"));
        AssetBundleData postcard = _loader.GetAssetBundleData("postcard")!;
        AssetBundleData stamps = _loader.GetAssetBundleData("stamps")!;
        string? text = null;
        _loader.GetAssetFromAssetBundleAsync("postcard", asset => text = Encoding.UTF8.GetString(asset!), static () => { });
        Assert.Equal(E_LoadState.LOADING, postcard.eLoadState);
        _app.Advance(0.1);
        Assert.Contains("Dwellmont", text);
        Assert.NotNull(_loader.GetAssetFromAssetBundle("stamps"));
        Assert.True(_loader.UnloadAsset("stamps"));
        Assert.True(stamps.isLoaded);
        Assert.True(_loader.UnloadAsset("postcard"));
        Assert.Equal((false, false), (postcard.isLoaded, stamps.isLoaded));
        Assert.False(_loader.UnloadAsset("postcard"));
        Assert.Empty(_failures);
    }

    [Fact]
    public void A_bundle_closed_while_it_opens_can_be_opened_again()
    {
        Check("postcard");
        Download();
        AssetBundleData postcard = _loader.GetAssetBundleData("postcard")!;
        AssetBundleData stamps = _loader.GetAssetBundleData("stamps")!;
        _loader.GetAssetFromAssetBundleAsync("postcard", static _ => { }, static () => { });
        postcard.UnloadAssetBundle();
        _app.Advance(0.1);
        Assert.Equal((E_LoadState.UNLOAD, E_LoadState.UNLOAD), (postcard.eLoadState, stamps.eLoadState));
        Assert.NotNull(_loader.GetAssetFromAssetBundle("postcard"));
        Assert.True(stamps.isLoaded);
    }

    [Theory]
    [InlineData(E_FailReason.MANAGE_INVALID)]
    [InlineData(E_FailReason.MANAGE_NOT_EXIST)]
    [InlineData(E_FailReason.MANIFEST_NETWORK)]
    [InlineData(E_FailReason.MANIFEST_INVALID)]
    [InlineData(E_FailReason.RESOURCE_NETWORK)]
    [InlineData(E_FailReason.RESOURCE_FILE_NULL)]
    [InlineData(E_FailReason.RESOURCE_INVALID)]
    [InlineData(E_FailReason.RESOURCE_NOT_IN_LIST)]
    [InlineData(E_FailReason.DISK_FULL)]
    public void Each_failure_is_told_once_with_its_reason_and_the_next_try_succeeds(E_FailReason reason)
    {
        string key = AssetBundleLoaderBase.DecriptKey;
        _server.Fault = reason;
        if (reason == E_FailReason.MANIFEST_INVALID)
            AssetBundleLoaderBase.DecriptKey = "short";
        _disk.IsFull = reason == E_FailReason.DISK_FULL;
        if (Check(reason == E_FailReason.RESOURCE_NOT_IN_LIST ? "letter" : "postcard") >= 0)
            Download();
        Assert.Equal([reason], _failures);

        _server.Fault = E_FailReason.NONE;
        AssetBundleLoaderBase.DecriptKey = key;
        _disk.IsFull = false;
        Check("postcard");
        Download();
        Assert.NotNull(_loader.GetAssetFromAssetBundle("postcard"));
        Assert.Single(_failures);
    }

    [Fact]
    public void Only_assets_in_a_folder_of_the_bundles_name_count()
    {
        const string manifest = "CRC: 1\n    Hash: 0af3\nAssets:\n- Assets/Cards/PostCard/front.prefab\n- Assets/other/back.json\n"
            + "- Assets/postcard/note.txt\n- Assets/postcard/bell.v2.ogg\nDependencies: []\n";
        Assert.Equal(["front", "bell"], AssetBundleManifestUtility.ListAssets(manifest, "postcard"));
        Assert.Equal("0af3", AssetBundleManifestUtility.FindHash(manifest));
        Assert.Empty(AssetBundleManifestUtility.ListAssets("Dependencies:\nAssets:\n", "postcard"));
    }

    private long Check(string name)
    {
        long bytes = -1;
        _loader.CheckDownload([name], found => bytes = found, _failures.Add);
        _app.Run(1);
        return bytes;
    }

    private void Download()
    {
        _loader.Download(_progress.Add, static () => { }, _failures.Add);
        _app.Run(1);
    }
}
