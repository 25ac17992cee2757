using System.Security.Cryptography;
using System.Text;
using Gildbrook.Contract.Calls;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework;

/// <summary>Values that the whole game shares. Names and values are part of stored files and requests.</summary>
public static class DefineValues
{
    public const string AppCodeString = "qtz";
    public const string DeviceType = "android";

    public const int MAX_LIFE = 5;

    /// <summary>Seconds.</summary>
    public const int LIFE_GENERATION_TIME = 1800;

    /// <summary>Where a new version can be fetched and the game rated.</summary>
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

    /// <summary>In jewels; likewise below.</summary>
    public static int MAX_LIFE_PRICE => ShippedTables.GetJewelPrice(Enum_JewelUseType.Buy5Life);

    public static int ADD_COIN_LEVEL_SUCCESS_JEWEL_PRICE => ShippedTables.GetJewelPrice(Enum_JewelUseType.X2Coin);

    /// <summary>The version's digits read as one number: "1.23.0" is 1230.</summary>
    public static int Version =>
        int.TryParse(string.Concat(App.Current.Options.Device.Version.Where(char.IsAsciiDigit)), out int version) ? version : 0;

    /// <summary>A random number of this installation. It is all that identifies a new player, so no log and no service for events ever gets it whole.</summary>
    public static string DeviceUniqueID
    {
        get
        {
            if (_deviceID.Value.Length == 0)
                _deviceID.Value = ReadOrMakeNumber(InstallationKey);
            return _deviceID.Value;
        }
    }

    /// <summary>By which advertisers tell players apart. Random too, and of no other use.</summary>
    public static string AdvertisingID => ReadOrMakeNumber(AdvertisingKey);

    /// <summary>Tells installations apart in logs and letters, which others read, without giving the number itself away.</summary>
    public static string DeviceLabel => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(DeviceUniqueID)))[..8];

    public static string GetEpisodeMoveURI(int episodeType) => episodeType == 0 ? Net_SwitchEpisode.CareerPath : Net_SwitchEpisode.LimitedTimePath;

    public static string GetEpisodeSaveURI(int episodeType) => episodeType == 0 ? Net_SelectEpisodeSlot.CareerPath : Net_SelectEpisodeSlot.LimitedTimePath;

    public static string GetEpisodeClearURI(int episodeType) => episodeType == 0 ? Net_EpisodeClear.CareerPath : Net_EpisodeClear.LimitedTimePath;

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
