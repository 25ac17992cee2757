namespace Gildbrook.Contract.Rules;

/// <summary>The settings in the option list, by their number there.</summary>
public static class OptionNumber
{
    public const int MaxLevel = 1;

    /// <summary>In the older, short form.</summary>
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

    /// <summary>From this room's code on, rooms are of the second set.</summary>
    public const int FirstIntegratedEpisode = 35;

    /// <summary>The only one that is no number. The game has no use for it.</summary>
    public const int IntegratedBuildVersion = 36;
    public const int IntegratedThumbnailVersion = 37;
    public const int IntegratedLanguageVersion = 38;
    public const int FinalEpisodeCode = 39;

    /// <summary>1 asks new players for their age before they begin.</summary>
    public const int HasAgeGate = 60;

    /// <summary>Counted from the login.</summary>
    public const int SeasonPackSeconds = 61;
}
