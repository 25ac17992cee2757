using System.Globalization;
using Gildbrook.Contract.League;
using Gildbrook.Contract.Rules;

namespace Gildbrook.Game.Data;

/// <summary>What the server sets for everyone. Each setting has a number, and keeps its last value when a later list leaves it out.</summary>
public static class GameOptionInfo
{
    /// <summary>First level of the league.</summary>
    public const int league_start_level = LeagueRules.FirstLevel;

    private static readonly AppState<Dictionary<int, int>> _values = new(static () => []);

    /// <summary>The last level there is.</summary>
    public static int MaxLevel => Get(1);

    /// <summary>In the full form, such as 10051.</summary>
    public static int FinalEpisodeCode => Get(39, Get(4));

    public static int GameLevelVersion => Get(5);

    public static bool Ad_interstitial_on => Get(6) != 0;

    public static bool Piggy_on => Get(7) != 0;

    /// <summary>The piggy bank shows above this level.</summary>
    public static int Piggy_start_level => Get(8);

    public static bool Black_Friday_ON => Get(9) != 0;

    public static int Black_Friday_Start_Level => Get(10);

    public static int Language_ver => Get(11);

    public static int Episode_thumb_ver => Get(12);

    public static int recommend_booster_level => Get(14);

    public static int recommend_ingameitem_level => Get(15);

    /// <summary>0 never, -1 always, else after every so many tried levels.</summary>
    public static int Special_Offer_Popup_Freq => Get(17);

    public static int game_clear_one_button => Get(20, 5);

    public static void InitGameOption(List<OptionInfo> options)
    {
        foreach (OptionInfo option in options)
            DispatchOption(option);
    }

    public static void DispatchOption(OptionInfo option)
    {
        if (int.TryParse(option.option_value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value))
            _values.Value[option.oid] = value;
        else
            App.Current.Log.Warning($"Option {option.oid} is no number and changes nothing: {option.option_value}");
    }

    private static int Get(int oid, int fallback = 0) => _values.Value.GetValueOrDefault(oid, fallback);
}
