using Gildbrook.Contract.Assets;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Unused.Resources;

public enum E_LoadState
{
    UNLOAD = 0,
    LOADING = 1,
    LOADED = 2,
}

/// <summary>A resource bundle. It stays open while a caller, one of its assets or another bundle needs it.</summary>
/// <param name="hash">Identifies the newest version.</param>
public sealed class AssetBundleData(AssetBundleLoaderBase loader, string name, string hash, IReadOnlyList<string> dependencyNames)
{
    private readonly HashSet<string> _dependents = [];
    private readonly HashSet<string> _usedAssets = [];
    private AssetBundle? _bundle;
    private bool _isHeldByCaller;

    public string assetBundleName => name;

    public string Hash => hash;

    public IReadOnlyList<string> dependencyNames { get; } = dependencyNames;

    /// <summary>Size announced by the server, in bytes.</summary>
    public long downloadBytes { get; internal set; }

    /// <summary>True when the bundle and the list of its assets have been downloaded.</summary>
    public bool isDownloaded { get; internal set; }

    public E_LoadState eLoadState { get; private set; }

    public bool isLoaded => _bundle is not null;

    /// <summary>Opens the bundle and all bundles that it depends on.</summary>
    /// <param name="dependent">Name of the bundle that needs this one, or empty for a caller.</param>
    public void LoadAssetBundle(string dependent = "")
    {
        AddReference(dependent);
        if (eLoadState == E_LoadState.LOADED)
            return;

        Open(E_LoadState.LOADED);
        foreach (AssetBundleData needed in FindDependencies())
            needed.LoadAssetBundle(name);
    }

    /// <summary>Opens the bundle and its dependencies, one per tick. Other callers meanwhile wait for the end.</summary>
    public IEnumerator<Wait> LoadAssetBundleAsync(string dependent = "")
    {
        AddReference(dependent);
        if (eLoadState == E_LoadState.UNLOAD)
        {
            Open(E_LoadState.LOADING);
            foreach (AssetBundleData needed in FindDependencies())
            {
                // Two bundles that depend on each other don't wait for each other.
                if (needed.eLoadState == E_LoadState.LOADING)
                    needed.AddReference(name);
                else
                    yield return Wait.For(TavrelDK.Instance.StartRoutine(needed.LoadAssetBundleAsync(name)));
                yield return Wait.Frame;
                // The bundle may have been closed meanwhile. It must not be marked as open then.
                if (eLoadState != E_LoadState.LOADING)
                    yield break;
            }

            eLoadState = E_LoadState.LOADED;
        }

        yield return Wait.Until(() => eLoadState != E_LoadState.LOADING);
    }

    /// <summary>Opens the bundle and returns an asset, or null when the bundle doesn't have it.</summary>
    public byte[]? GetAsset(string asset)
    {
        LoadAssetBundle();
        return Take(asset);
    }

    public IEnumerator<Wait> GetAssetAsync(string asset, Action<byte[]?> onLoaded)
    {
        yield return Wait.For(TavrelDK.Instance.StartRoutine(LoadAssetBundleAsync()));
        onLoaded(Take(asset));
    }

    /// <summary>Releases an asset. Releasing the last one closes the bundle, unless another bundle needs it.</summary>
    /// <returns>False when the bundle was already closed.</returns>
    public bool UnloadAsset(string asset)
    {
        if (!isLoaded)
            return false;

        _usedAssets.Remove(asset);
        _isHeldByCaller = false;
        CloseIfUnused();
        return true;
    }

    /// <summary>Closes the bundle, even while it is in use, and its dependencies that nothing else needs.</summary>
    public void UnloadAssetBundle()
    {
        if (eLoadState == E_LoadState.UNLOAD)
            return;

        _bundle = null;
        eLoadState = E_LoadState.UNLOAD;
        _isHeldByCaller = false;
        _usedAssets.Clear();
        foreach (AssetBundleData needed in FindDependencies())
            needed.UnloadDependencyAssetBundle(name);
    }

    private void UnloadDependencyAssetBundle(string dependent)
    {
        _dependents.Remove(dependent);
        CloseIfUnused();
    }

    private void AddReference(string dependent)
    {
        if (dependent.Length == 0)
            _isHeldByCaller = true;
        else
            _dependents.Add(dependent);
    }

    private void Open(E_LoadState state)
    {
        eLoadState = state;
        _bundle = loader.Open(name);
    }

    private IEnumerable<AssetBundleData> FindDependencies() => dependencyNames.Select(loader.GetAssetBundleData).OfType<AssetBundleData>();

    private byte[]? Take(string asset)
    {
        if (_bundle?.Files.FirstOrDefault(file => Path.GetFileNameWithoutExtension(file) == asset) is not { } file)
        {
            App.Current.Log.Warning($"AssetBundle is null [assetBundleName_ = {name}, asset = {asset}");
            return null;
        }

        _usedAssets.Add(asset);
        return _bundle.Read(file);
    }

    private void CloseIfUnused()
    {
        if (!_isHeldByCaller && _dependents.Count == 0 && _usedAssets.Count == 0)
            UnloadAssetBundle();
    }
}
