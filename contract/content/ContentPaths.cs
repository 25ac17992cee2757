using Gildbrook.Contract.Home;

namespace Gildbrook.Contract.Content;

/// <summary>
/// Where downloads lie, below a server's address and in the server's folder alike. Only in the address a number stands before the
/// file's name: the version, which keeps old copies on the way from being taken for new ones.
/// </summary>
public static class ContentPaths
{
    /// <summary>Of the server.</summary>
    public const string Folder = "content";

    public const string LegacyManifest = "Android";
    public const string IntegratedManifest = "Android_intergrated";
    public const string SlotAtlas = "episodeslotatlas";
    public const string CharacterAtlas = "cutscenecharacteratlas";
    public const string IntegratedCharacterAtlas = "cutscenecharacteratlas_intergrated";

    /// <summary>Of the package, for the bundles shipped with the game.</summary>
    public const string ShippedBundles = "AssetBundleFiles";

    /// <summary>How the names of rooms' bundles begin.</summary>
    public const string RoomBundle = "episodedata";

    public const string LegacyBundles = "gildbrook/episode_data/AssetBundleFiles/Real/android";
    public const string IntegratedBundles = "tidemoor_life/episode_data/android";
    public const string ResourceBundles = "fernwild/AssetBundles/3/DownloadResource/Android";
    public const string SalePictures = "gildbrook/sale";

    /// <summary>Of other games of the house.</summary>
    public const string PromotionPictures = "gildbrook/promotion";

    /// <summary>The code under which the game's general texts travel.</summary>
    public const int GeneralTexts = 10000;

    /// <summary>With the legacy manifest, all that the package holds of the legacy set.</summary>
    public static IReadOnlyList<string> Shipped { get; } = ["episodedata001-1", "episodedata001-2", SlotAtlas, CharacterAtlas];

    public static string Texts(bool isIntegrated) => $"{Set(isIntegrated)}/episode_data/Language/Real";

    public static string Thumbnails(bool isIntegrated) => $"{Set(isIntegrated)}/episode_data/EpisodeSelectImages/Real";

    public static string ThumbnailOf(int episodeCode, bool isIntegrated) => $"Img_episode_{episodeCode}.{(isIntegrated ? "png" : "jpg")}";

    /// <summary>"episodedata001-1" for the career room 10011, "episodedata2001-1" for the limited-time room 20011.</summary>
    public static string BundleOf(int episodeCode) => episodeCode < EpisodeData.FirstLimitedTimeCode
        ? $"{RoomBundle}{episodeCode / 10 % 1000:D3}-{episodeCode % 10}"
        : $"{RoomBundle}{episodeCode / 10}-{episodeCode % 10}";

    private static string Set(bool isIntegrated) => isIntegrated ? "tidemoor_life" : "gildbrook";
}
