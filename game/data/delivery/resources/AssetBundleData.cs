using Gildbrook.Contract.Assets;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data.Delivery.Resources;

public enum E_LoadState
{
    UNLOAD = 0,
    LOADING = 1,
    LOADED = 2,
}

/// <summary>One resource bundle. It is open while a caller, one of its assets or another bundle needs it.</summary>
/// <param name="hash">What tells the newest version from others.</param>
public sealed class AssetBundleData(AssetBundleLoaderBase loader, string name, string hash, IReadOnlyList<string> dependencyNames)
{
    private readonly HashSet<string> _dependents = [];
    private readonly HashSet<string> _usedAssets = [];
    private AssetBundle? _bundle;
    private bool _isHeldByCaller;

    public string assetBundleName => name;

    public string Hash => hash;

    public IReadOnlyList<string> dependencyNames { get; } = dependencyNames;

    /// <summary>As announced by the server.</summary>
    public long downloadBytes { get; internal set; }

    /// <summary>It is here, with the list of its assets.</summary>
    public bool isDownloaded { get; internal set; }

    public E_LoadState eLoadState { get; private set; }

    public bool isLoaded => _bundle is not null;

    /// <summary>Opens the bundle with all that it depends on.</summary>
    /// <param name="dependent">The bundle that needs it; empty for a caller.</param>
    public void LoadAssetBundle(string dependent = "")
    {
        AddReference(dependent);
        if (eLoadState == E_LoadState.LOADED)
            return;

        Open(E_LoadState.LOADED);
        foreach (AssetBundleData needed in FindDependencies())
            needed.LoadAssetBundle(name);
    }

    /// <summary>The same, one bundle a tick. Whoever comes meanwhile waits for the end.</summary>
    public IEnumerator<Wait> LoadAssetBundleAsync(string dependent = "")
    {
        AddReference(dependent);
        if (eLoadState == E_LoadState.UNLOAD)
        {
            Open(E_LoadState.LOADING);
            foreach (AssetBundleData needed in FindDependencies())
            {
                // Two that need each other don't wait for each other.
                if (needed.eLoadState == E_LoadState.LOADING)
                    needed.AddReference(name);
                else
                    yield return Wait.For(TavrelDK.Instance.StartRoutine(needed.LoadAssetBundleAsync(name)));
                yield return Wait.Frame;
            }

            eLoadState = E_LoadState.LOADED;
        }

        yield return Wait.Until(() => eLoadState != E_LoadState.LOADING);
    }

    /// <summary>Opens the bundle for it; null when it has no such asset.</summary>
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

    /// <summary>Closes it, whoever uses it, and what only it has needed.</summary>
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
