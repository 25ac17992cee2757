namespace Gildbrook.Contract.Support;

/// <summary>What all games of the house ask the same service: who helps and which other game to show.</summary>
public static class CommonService
{
    public const string Path = "/common/api.php";

    /// <summary>Of the service that knows which country an address lies in.</summary>
    public const string CountryPath = "/json/";

    public const string CommandField = "cmd";
    public const string HelpCommand = "get_helper_info";
    public const string PromotionCommand = "get_xpm_info";
}

/// <summary>The service's answers, as authored.</summary>
public sealed class CommonServiceAnswers
{
    public HelperInfo help = new();
    public CrosspromotionResponse promotion = new();
}

/// <summary>How players of some countries get help.</summary>
public sealed class HelperInfo
{
    public bool success;
    public ResponseData data = new();

    public sealed class ResponseData
    {
        /// <summary>Two letters each, or "ALL".</summary>
        public string target_country_code = "";

        /// <summary>1 is on; likewise below.</summary>
        public int show_helpshift_on;
        public int show_email_on;
    }
}

public sealed class CrosspromotionResponse
{
    public bool success;
    public CrosspromotionData data = new();
}

/// <summary>Another game of the house, and where it may be shown.</summary>
public sealed class CrosspromotionData
{
    public int app_id;
    public string app_nick = "";
    public int target_app_id;

    /// <summary>1 is on; likewise below.</summary>
    public int show_lobby_icon_on;
    public int show_life_zero_on;
    public int show_fail_lobby_on;
    public string url = "";

    /// <summary>An address, or a path below the one from which all downloads come; likewise below.</summary>
    public string banner_image = "";
    public string icon_image = "";
}

/// <summary>Where the asker is.</summary>
public sealed class ipAPIData
{
    /// <summary>"success", or else the rest means nothing.</summary>
    public string status = "";
    public string country = "";

    /// <summary>Two letters.</summary>
    public string countryCode = "";
}
