using Gildbrook.Contract.League;
using Gildbrook.Contract.Rules;

namespace Gildbrook.Game.Data;

/// <summary>
/// The server's settings for all players. Each setting has a number, and keeps its last value when a new list doesn't
/// contain it.
/// </summary>
public static class GameOptionInfo
{
    /// <summary>First level of the league.</summary>
    public const int league_start_level = LeagueRules.FirstLevel;

    private static readonly AppState<Dictionary<int, int>> _values = new(static () => []);

    /// <summary>Number of the last level.</summary>
    public static int MaxLevel => Get(OptionNumber.MaxLevel);

    /// <summary>Code of the last room in the full form, such as 10051.</summary>
    public static int FinalEpisodeCode => Get(OptionNumber.FinalEpisodeCode, Get(OptionNumber.FinalEpisode));

    public static int GameLevelVersion => Get(OptionNumber.LevelVersion);

    public static bool Ad_interstitial_on => Get(OptionNumber.HasInterstitialAds) != 0;

    public static bool Piggy_on => Get(OptionNumber.HasPiggyBank) != 0;

    /// <summary>The piggy bank is shown above this level.</summary>
    public static int Piggy_start_level => Get(OptionNumber.PiggyBankLevel);

    public static bool Black_Friday_ON => Get(OptionNumber.HasSeasonPack) != 0;

    public static int Black_Friday_Start_Level => Get(OptionNumber.SeasonPackLevel);

    /// <summary>Seconds from the login to the end of the season's offer, or 0 when the server doesn't send it.</summary>
    public static int SeasonPackSeconds => Get(OptionNumber.SeasonPackSeconds);

    public static int Language_ver => Get(OptionNumber.LanguageVersion);

    public static int Episode_thumb_ver => Get(OptionNumber.ThumbnailVersion);

    /// <summary>Code of the first room in the second set, or 0 when there is none.</summary>
    public static int Intergrated_episode_code => Get(OptionNumber.FirstIntegratedEpisode);

    public static int Intergrated_Episode_thumb_ver => Get(OptionNumber.IntegratedThumbnailVersion);

    public static int Intergrated_Language_Ver => Get(OptionNumber.IntegratedLanguageVersion);

    public static int recommend_booster_level => Get(OptionNumber.BoosterHintLevel);

    public static int recommend_ingameitem_level => Get(OptionNumber.ToolHintLevel);

    /// <summary>How often the special offer is shown: 0 never, -1 always, else after this many attempted levels.</summary>
    public static int Special_Offer_Popup_Freq => Get(OptionNumber.SpecialOfferFrequency);

    public static bool HasAgeGate => Get(OptionNumber.HasAgeGate) != 0;

    public static int game_clear_one_button => Get(OptionNumber.OneButtonClearLevel, 5);

    public static void InitGameOption(List<OptionInfo> options)
    {
        foreach (OptionInfo option in options)
            DispatchOption(option);
    }

    public static void DispatchOption(OptionInfo option)
    {
        if (option.Number is int value)
            _values.Value[option.oid] = value;
        else if (!option.IsReadable)
            App.Current.Log.Warning($"Option {option.oid} is no number and changes nothing: {option.option_value}");
    }

    private static int Get(int oid, int fallback = 0) => _values.Value.GetValueOrDefault(oid, fallback);
}
