using Gildbrook.Contract.Home;

namespace Gildbrook.Contract.Content;

/// <summary>
/// Paths of downloadable files, used in the server's address and in its folder. Only the address also has the version
/// in front of the file name, so that proxies don't return outdated copies.
/// </summary>
public static class ContentPaths
{
    /// <summary>Name of the folder with all downloadable files. It is inside the server's folder.</summary>
    public const string Folder = "content";

    public const string LegacyManifest = "Android";
    public const string IntegratedManifest = "Android_intergrated";
    public const string SlotAtlas = "episodeslotatlas";
    public const string CharacterAtlas = "cutscenecharacteratlas";
    public const string IntegratedCharacterAtlas = "cutscenecharacteratlas_intergrated";

    /// <summary>Subfolder of the package with the bundles that are shipped with the game.</summary>
    public const string ShippedBundles = "AssetBundleFiles";

    /// <summary>Prefix of the names of all room bundles.</summary>
    public const string RoomBundle = "episodedata";

    public const string LegacyBundles = "gildbrook/episode_data/AssetBundleFiles/Real/android";
    public const string IntegratedBundles = "tidemoor_life/episode_data/android";
    public const string ResourceBundles = "fernwild/AssetBundles/3/DownloadResource/Android";
    public const string SalePictures = "gildbrook/sale";

    /// <summary>Pictures that promote other games of this company.</summary>
    public const string PromotionPictures = "gildbrook/promotion";

    /// <summary>Code of the game's general texts in download paths.</summary>
    public const int GeneralTexts = 10000;

    /// <summary>Bundles of the legacy set in the package, in addition to the legacy manifest.</summary>
    public static IReadOnlyList<string> Shipped { get; } = ["episodedata001-1", "episodedata001-2", SlotAtlas, CharacterAtlas];

    public static string Texts(bool isIntegrated) => $"{Set(isIntegrated)}/episode_data/Language/Real";

    public static string Thumbnails(bool isIntegrated) => $"{Set(isIntegrated)}/episode_data/EpisodeSelectImages/Real";

    public static string ThumbnailOf(int episodeCode, bool isIntegrated) => $"Img_episode_{episodeCode}.{(isIntegrated ? "png" : "jpg")}";

    /// <summary>
    /// Returns "episodedata001-1" for the career room 10011 and "episodedata2001-1" for the limited-time room 20011.
    /// </summary>
    public static string BundleOf(int episodeCode) => episodeCode < EpisodeData.FirstLimitedTimeCode
        ? $"{RoomBundle}{episodeCode / 10 % 1000:D3}-{episodeCode % 10}"
        : $"{RoomBundle}{episodeCode / 10}-{episodeCode % 10}";

    /// <summary>Returns the code of the room that a bundle contains, or null when it contains no room.</summary>
    public static int? FindRoom(string bundle)
    {
        string[] numbers = bundle.StartsWith(RoomBundle, StringComparison.Ordinal) ? bundle[RoomBundle.Length..].Split('-') : [];
        return numbers.Length == 2 && int.TryParse(numbers[0], out int number) && int.TryParse(numbers[1], out int subNumber)
            ? EpisodeData.MakeCode(number, subNumber)
            : null;
    }

    private static string Set(bool isIntegrated) => isIntegrated ? "tidemoor_life" : "gildbrook";
}
