using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data.Network;

namespace Gildbrook.Game.Data;

/// <summary>What many parts of the game ask: the codes of rooms, slots and items, where their files can be fetched, and time texts.</summary>
public static class GlobalFunctions
{
    private const int Hour = 3600;
    private const int Day = 86400;

    private const string AssetBundleVersionKey = "AssetBundleVersion";
    private const string AssetBundleVersionIntergratedKey = "AssetBundleVersionIntergrated";

    private static readonly AppState<string?> _contentAddress = new(static () => null);

    /// <summary>The game server does not answer, so nothing can be done that needs it.</summary>
    public static bool IsOffline => NetworkClient.IsOffline;

    /// <summary>Where downloads come from, without a "/" at its end: the game server, unless they have a host of their own.</summary>
    public static string ContentAddress
    {
        get => _contentAddress.Value ?? NetworkDefines.NET_SERVER_ADDR;
        set => _contentAddress.Value = value;
    }

    /// <summary>Of the rooms that the server offers, as told last.</summary>
    public static int AssetBundleVersion
    {
        get => App.Current.Preferences.GetInt(AssetBundleVersionKey);
        set => App.Current.Preferences.SetInt(AssetBundleVersionKey, value);
    }

    /// <summary>Of the second set of rooms.</summary>
    public static int AssetBundleVersionIntergrated
    {
        get => App.Current.Preferences.GetInt(AssetBundleVersionIntergratedKey);
        set => App.Current.Preferences.SetInt(AssetBundleVersionIntergratedKey, value);
    }

    public static int GetEpisodeCode(int episodeNo, int episodeSubNo) => EpisodeData.MakeCode(episodeNo, episodeSubNo);

    public static int GetEpisodeCodeFromSlotID(int slotID) => slotID / 100;

    public static int GetSlotItemCode(int episodeNo, int episodeSubNo, int slotNo, int imageIdx) =>
        (GetEpisodeCode(episodeNo, episodeSubNo) * 1000) + (slotNo * 10) + imageIdx + 11;

    /// <summary>The second set holds the rooms from this code on. Before the server has told it there is only the first.</summary>
    public static bool NeedIntergratedAssetEpisode(int episodeCode) =>
        GameOptionInfo.Intergrated_episode_code != 0 && episodeCode >= GameOptionInfo.Intergrated_episode_code;

    public static string GetAssetBundleManifestName(bool useIntergrated) =>
        useIntergrated ? ContentPaths.IntegratedManifest : ContentPaths.LegacyManifest;

    public static string GetEpisodeImageURI(int episodeCode)
    {
        bool isIntegrated = HasIntegratedFiles(episodeCode);
        return $"{ContentAddress}/{ContentPaths.Thumbnails(isIntegrated)}/{GetThumbnailVersion(episodeCode)}/{ContentPaths.ThumbnailOf(episodeCode, isIntegrated)}";
    }

    public static int GetThumbnailVersion(int episodeCode) =>
        HasIntegratedFiles(episodeCode) ? GameOptionInfo.Intergrated_Episode_thumb_ver : GameOptionInfo.Episode_thumb_ver;

    public static string GetEpisodeTextURI(int episodeCode) =>
        $"{ContentAddress}/{ContentPaths.Texts(HasIntegratedFiles(episodeCode))}/{GetTextVersion(episodeCode)}/{episodeCode}.csv";

    public static int GetTextVersion(int episodeCode) =>
        HasIntegratedFiles(episodeCode) ? GameOptionInfo.Intergrated_Language_Ver : GameOptionInfo.Language_ver;

    /// <summary>Texts and pictures of the second set lie apart. Without a first room of it they all do, unlike the rooms themselves.</summary>
    private static bool HasIntegratedFiles(int episodeCode) => episodeCode >= GameOptionInfo.Intergrated_episode_code;

    public static string GetSlotTypeImageName(byte slotType) => $"SlotIcon_{slotType}";

    public static string GetSlotImageName(int id) => $"{id}_img";

    /// <summary>"04:59", from an hour on "01:04:59", from a day on "01D 01:04:59".</summary>
    public static string GetTimeString(int seconds)
    {
        int minutes = seconds % Hour / 60;
        int rest = seconds % Hour % 60;
        if (seconds < Hour)
            return $"{minutes:00}:{rest:00}";
        return seconds < Day
            ? $"{seconds / Hour:00}:{minutes:00}:{rest:00}"
            : $"{seconds / Day:00}{LocalizationText.Show("Common_Day")} {seconds / Hour % 24:00}:{minutes:00}:{rest:00}";
    }
}
