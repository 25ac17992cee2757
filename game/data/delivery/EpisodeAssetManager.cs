using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Data.Delivery;

/// <summary>Decides which rooms to fetch, and when.</summary>
public static class EpisodeAssetManager
{
    private const int RoomsAhead = 2;

    /// <summary>The room can be entered without a download.</summary>
    public static bool IsDownloadedEpisode(int episodeCode)
    {
        string name = ContentPaths.BundleOf(episodeCode);
        string hash = AssetBundleDataManager.Instance.GetEpisodeHash128(name, episodeCode);
        return hash.Length > 0
            && (AssetBundleLoader.IsCached(name, hash, GlobalFunctions.NeedIntergratedAssetEpisode(episodeCode)) || AssetBundleLoader.CheckStreamingAssets(name, hash));
    }

    /// <summary>Null when the room has to be fetched first.</summary>
    public static EpisodeData? FindRoom(int episodeCode)
    {
        if (RoomBook.Find(episodeCode) is { } open)
            return open;
        if (IsDownloadedEpisode(episodeCode))
            StartDownloadEpisodeData(episodeCode, reportProgress: null, onComplete: null);
        return RoomBook.Find(episodeCode);
    }

    /// <inheritdoc cref="AssetBundleDataManager.GetAssetBundle"/>
    public static void StartDownloadEpisodeData(int episodeCode, Action<float>? reportProgress, Action<AssetBundle?>? onComplete) =>
        AssetBundleDataManager.Instance.GetAssetBundle(ContentPaths.BundleOf(episodeCode), reportProgress, onComplete, episodeCode);

    /// <summary>So that the next rooms are here when the player reaches them.</summary>
    public static void CheckAndDownloadLatterEpisodes(int nextCode)
    {
        for (int i = 0; i < RoomsAhead; i++)
        {
            nextCode = DataManager.EpisodeProgress.GetNextEpisodeCode(nextCode);
            if (nextCode < 0)
                return;
            if (!IsDownloadedEpisode(nextCode))
                StartDownloadEpisodeData(nextCode, reportProgress: null, onComplete: null);
        }
    }
}
