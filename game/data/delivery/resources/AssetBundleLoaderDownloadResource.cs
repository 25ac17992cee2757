using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Game.Data.Delivery.Resources;

/// <summary>
/// Files that any screen may need later, in bundles apart from the rooms: first the check, which tells how much is to be fetched,
/// then the download, then assets by their name alone. One check or download at a time.
/// </summary>
public sealed class AssetBundleLoaderDownloadResource
{
    private const string Folder = "DownloadResource";

    /// <summary>By name, in lower case.</summary>
    private readonly Dictionary<string, AssetBundleData> _bundles = [];

    /// <summary>The bundle of each asset. The first that has the name counts.</summary>
    private readonly Dictionary<string, string> _bundleNames = [];
    private readonly List<AssetBundleData> _waiting = [];

    private static string Address => $"{GlobalFunctions.ContentAddress}/{ContentPaths.ResourceBundles}";

    /// <summary>Those named, and all whose content has changed since they were fetched, wait for the download afterwards.</summary>
    /// <param name="onCheckComplete">Told the bytes to fetch.</param>
    public void CheckDownload(IReadOnlyCollection<string> names, Action<long> onCheckComplete, Action<E_FailReason> onFail)
    {
        DownloadStore downloads = App.Current.Downloads;
        var list = new Download(Folder, "list", ContentPaths.LegacyManifest, $"{Address}/{ContentPaths.LegacyManifest}", static file => BundleManifest.Read(file) is { bundles.Count: > 0 });
        downloads.Fetch(list, onProgress: null, end =>
        {
            // Without an answer the list of an earlier time serves.
            if (downloads.Read(list) is not { } file)
            {
                onFail(end == DownloadEnd.Damaged ? E_FailReason.MANAGE_INVALID : E_FailReason.MANAGE_NOT_EXIST);
                return;
            }

            TakeList(BundleManifest.Read(file)!);
            if (names.FirstOrDefault(name => GetAssetBundleData(name) is null) is not null)
            {
                onFail(E_FailReason.RESOURCE_NOT_IN_LIST);
                return;
            }

            var wanted = new HashSet<AssetBundleData>();
            foreach (string name in names)
                AddWithDependencies(name, wanted);
            _waiting.Clear();
            _waiting.AddRange(_bundles.Values.Where(bundle =>
                !bundle.isDownloaded && (wanted.Contains(bundle) || downloads.FindOthers(bundle.Download).Any())));
            onCheckComplete(_waiting.Sum(static bundle => bundle.downloadBytes));
        });
    }

    /// <summary>Ends with the first bundle that can't be had. Those before it stay.</summary>
    /// <param name="onProgress">A share of all files, from 0 to 1.</param>
    public void Download(Action<float> onProgress, Action onComplete, Action<E_FailReason> onFail)
    {
        long total = Math.Max(_waiting.Sum(static bundle => bundle.downloadBytes), 1);
        FetchNext(done: 0);

        void FetchNext(long done)
        {
            if (_waiting.Count == 0)
            {
                onComplete();
                return;
            }

            AssetBundleData next = _waiting[0];
            App.Current.Downloads.Fetch(next.Download, share => onProgress((done + (share * next.downloadBytes)) / total), end =>
            {
                if (end != DownloadEnd.Kept)
                {
                    onFail(end switch
                    {
                        DownloadEnd.Damaged => E_FailReason.RESOURCE_INVALID,
                        DownloadEnd.NoRoom => E_FailReason.DISK_FULL,
                        _ => E_FailReason.RESOURCE_NETWORK,
                    });
                    return;
                }

                _waiting.RemoveAt(0);
                ListAssets(next);
                FetchNext(done + next.downloadBytes);
            });
        }
    }

    /// <summary>Null when no bundle that is here has it.</summary>
    public byte[]? GetAssetFromAssetBundle(string asset) =>
        _bundleNames.TryGetValue(asset, out string? bundle) ? GetAssetBundleData(bundle)!.GetAsset(asset) : null;

    public AssetBundleData? GetAssetBundleData(string name) => _bundles.GetValueOrDefault(name.ToLowerInvariant());

    private void AddWithDependencies(string name, HashSet<AssetBundleData> bundles)
    {
        if (GetAssetBundleData(name) is not { } bundle || !bundles.Add(bundle))
            return;

        foreach (string dependency in bundle.dependencyNames)
            AddWithDependencies(dependency, bundles);
    }

    private void TakeList(BundleManifest list)
    {
        _bundles.Clear();
        _bundleNames.Clear();
        foreach (BundleRecord bundle in list.bundles)
        {
            var download = new Download(Folder, bundle.hash, bundle.name, $"{Address}/{bundle.name}", file => ContentHash.Of(file) == bundle.hash);
            _bundles[bundle.name] = new AssetBundleData(this, download, bundle.size, bundle.dependencies);
        }

        foreach (AssetBundleData bundle in _bundles.Values.Where(static bundle => bundle.isDownloaded))
            ListAssets(bundle);
    }

    private void ListAssets(AssetBundleData bundle)
    {
        bundle.LoadAssetBundle();
        foreach (string asset in bundle.ListAssets())
            _bundleNames.TryAdd(asset, bundle.assetBundleName);
        bundle.UnloadAsset("");
    }
}
