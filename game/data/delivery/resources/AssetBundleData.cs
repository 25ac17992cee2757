using Gildbrook.Contract.Assets;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Data.Delivery.Resources;

/// <summary>One resource bundle. It is open while a caller, one of its assets or another bundle needs it.</summary>
public sealed class AssetBundleData(AssetBundleLoaderDownloadResource loader, Download download, long downloadBytes, IReadOnlyList<string> dependencyNames)
{
    private readonly HashSet<string> _dependents = [];
    private readonly HashSet<string> _usedAssets = [];
    private AssetBundle? _bundle;
    private bool _isHeldByCaller;

    public string assetBundleName => download.Name;

    public long downloadBytes { get; } = downloadBytes;

    public bool isDownloaded => App.Current.Downloads.Has(download);

    public bool isLoaded => _bundle is not null;

    public IReadOnlyList<string> dependencyNames { get; } = dependencyNames;

    internal Download Download => download;

    /// <summary>Opens the bundle with all that it depends on.</summary>
    /// <param name="dependent">The bundle that needs it; empty for a caller.</param>
    public void LoadAssetBundle(string dependent = "")
    {
        if (dependent.Length == 0)
            _isHeldByCaller = true;
        else
            _dependents.Add(dependent);
        if (isLoaded || App.Current.Downloads.Read(download) is null)
            return;

        _bundle = BundleShelf.Open(assetBundleName, () => App.Current.Downloads.Open(download));
        foreach (string name in dependencyNames)
            loader.GetAssetBundleData(name)?.LoadAssetBundle(assetBundleName);
    }

    /// <summary>Names of files without their ending.</summary>
    public IEnumerable<string> ListAssets() => _bundle?.Files.Select(Path.GetFileNameWithoutExtension).OfType<string>() ?? [];

    /// <summary>Opens the bundle for it; null when it has no such asset.</summary>
    public byte[]? GetAsset(string asset)
    {
        LoadAssetBundle();
        if (_bundle?.Files.FirstOrDefault(file => Path.GetFileNameWithoutExtension(file) == asset) is not { } name)
            return null;

        _usedAssets.Add(asset);
        return _bundle.Read(name);
    }

    /// <summary>The last asset that is given back closes the bundle, unless another bundle needs it.</summary>
    /// <returns>False when the bundle is closed already.</returns>
    public bool UnloadAsset(string asset)
    {
        if (!isLoaded)
            return false;

        _usedAssets.Remove(asset);
        _isHeldByCaller = false;
        CloseIfUnused();
        return true;
    }

    private void UnloadDependencyAssetBundle(string dependent)
    {
        _dependents.Remove(dependent);
        CloseIfUnused();
    }

    private void CloseIfUnused()
    {
        if (!isLoaded || _isHeldByCaller || _dependents.Count > 0 || _usedAssets.Count > 0)
            return;

        _bundle = null;
        foreach (string name in dependencyNames)
            loader.GetAssetBundleData(name)?.UnloadDependencyAssetBundle(assetBundleName);
    }
}
