namespace Gildbrook.Contract.Rules;

/// <summary>The numbers of the settings in the option list.</summary>
public static class OptionNumber
{
    public const int MaxLevel = 1;

    /// <summary>Episode code in the older, short form.</summary>
    public const int FinalEpisode = 4;
    public const int LevelVersion = 5;
    public const int HasInterstitialAds = 6;
    public const int HasPiggyBank = 7;
    public const int PiggyBankLevel = 8;
    public const int HasSeasonPack = 9;
    public const int SeasonPackLevel = 10;
    public const int LanguageVersion = 11;
    public const int ThumbnailVersion = 12;
    public const int BoosterHintLevel = 14;
    public const int ToolHintLevel = 15;
    public const int SpecialOfferFrequency = 17;
    public const int OneButtonClearLevel = 20;

    /// <summary>Code of the first room that belongs to the second set of bundles. 0 in the table if there is no second set.</summary>
    public const int FirstIntegratedEpisode = 35;

    /// <summary>The only option that is not a number. The game doesn't use it.</summary>
    public const int IntegratedBuildVersion = 36;
    public const int IntegratedThumbnailVersion = 37;
    public const int IntegratedLanguageVersion = 38;
    public const int FinalEpisodeCode = 39;

    /// <summary>1 to ask new players for their age.</summary>
    public const int HasAgeGate = 60;

    /// <summary>Remaining seconds of the season pack, counted from the login.</summary>
    public const int SeasonPackSeconds = 61;
}
