using System.Security.Cryptography;
using System.Text;
using Gildbrook.Contract.Calls;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework;

/// <summary>Values shared by the whole game. Their names and values are used in stored files and requests.</summary>
public static class DefineValues
{
    public const string AppCodeString = "qtz";
    public const string DeviceType = "android";

    public const int MAX_LIFE = 5;

    /// <summary>In seconds.</summary>
    public const int LIFE_GENERATION_TIME = 1800;

    /// <summary>The store page, where players can update and rate the game.</summary>
    public const string StorePage = "https://store.gildbrook.example/store/apps/details?id=" + AppCodeString;
    public const string PrivacyPage = "https://www.gildbrook.example/pp.html";
    public const string TermsPage = "https://www.gildbrook.example/ts.html";
    public const string SupportAddress = "help@gildbrook.example";
    public const string BonusLifeKey = "BonusLifeKey";
    public const string LastBoosterTutorialShowLevelKey = "LastBoosterTutorialShowLevelKey";
    public const string SPECIAL_OFFER_TIMER = "special_offer_timer";

    private const string InstallationKey = "installation_id";
    private const string AdvertisingKey = "advertising_id";

    private static readonly AppState<string> _deviceID = new(() => "");

    /// <summary>Price of full lives, in jewels.</summary>
    public static int MAX_LIFE_PRICE => ShippedTables.GetJewelPrice(Enum_JewelUseType.Buy5Life);

    public static int ADD_COIN_LEVEL_SUCCESS_JEWEL_PRICE => ShippedTables.GetJewelPrice(Enum_JewelUseType.X2Coin);

    /// <summary>The digits of the version read as one number: "1.23.0" is 1230.</summary>
    public static int Version =>
        int.TryParse(string.Concat(App.Current.Options.Device.Version.Where(char.IsAsciiDigit)), out int version) ? version : 0;

    /// <summary>
    /// Random id of this installation. Only it identifies a new player, so logs and event services never get the whole
    /// id.
    /// </summary>
    public static string DeviceUniqueID
    {
        get
        {
            if (_deviceID.Value.Length == 0)
                _deviceID.Value = ReadOrMakeNumber(InstallationKey);
            return _deviceID.Value;
        }
    }

    /// <summary>Random id used by advertising services. It serves no other purpose.</summary>
    public static string AdvertisingID => ReadOrMakeNumber(AdvertisingKey);

    /// <summary>A short hash that identifies the installation in logs and support e-mails without revealing its id.</summary>
    public static string DeviceLabel => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(DeviceUniqueID)))[..8];

    public static string GetEpisodeMoveURI(int episodeType) =>
        episodeType == 0 ? Net_SwitchEpisode.CareerPath : Net_SwitchEpisode.LimitedTimePath;

    public static string GetEpisodeSaveURI(int episodeType) =>
        episodeType == 0 ? Net_SelectEpisodeSlot.CareerPath : Net_SelectEpisodeSlot.LimitedTimePath;

    public static string GetEpisodeClearURI(int episodeType) =>
        episodeType == 0 ? Net_EpisodeClear.CareerPath : Net_EpisodeClear.LimitedTimePath;

    private static string ReadOrMakeNumber(string key)
    {
        App app = App.Current;
        string known = app.Preferences.GetText(key);
        if (known.Length > 0)
            return known;

        string made = app.Options.NewInstallationId();
        app.Preferences.SetText(key, made);
        return made;
    }
}
