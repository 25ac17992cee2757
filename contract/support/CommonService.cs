namespace Gildbrook.Contract.Support;

/// <summary>
/// A service shared by all games of this company. It returns the support contacts, and another game to promote.
/// </summary>
public static class CommonService
{
    public const string Path = "/common/api.php";

    /// <summary>Path of the service that finds the country of an IP address.</summary>
    public const string CountryPath = "/json/";

    public const string CommandField = "cmd";
    public const string HelpCommand = "get_helper_info";
    public const string PromotionCommand = "get_xpm_info";
}

/// <summary>The authored replies of the service.</summary>
public sealed class CommonServiceAnswers
{
    public HelperInfo help = new();
    public CrosspromotionResponse promotion = new();
}

/// <summary>Support contacts for some countries.</summary>
public sealed class HelperInfo
{
    public bool success;
    public ResponseData data = new();

    public sealed class ResponseData
    {
        /// <summary>Two-letter country codes, or "ALL".</summary>
        public string target_country_code = "";

        /// <summary>1 to offer the help page.</summary>
        public int show_helpshift_on;
        public int show_email_on;
    }
}

public sealed class CrosspromotionResponse
{
    public bool success;
    public CrosspromotionData data = new();
}

/// <summary>Another game of this company, and where to show it.</summary>
public sealed class CrosspromotionData
{
    public int app_id;
    public string app_nick = "";
    public int target_app_id;

    /// <summary>1 to show an icon in the lobby.</summary>
    public int show_lobby_icon_on;
    public int show_life_zero_on;
    public int show_fail_lobby_on;
    public string url = "";

    /// <summary>A web address, or a path below the address of all downloads.</summary>
    public string banner_image = "";
    public string icon_image = "";
}

/// <summary>Country of the device that sent the request.</summary>
public sealed class ipAPIData
{
    /// <summary>"success" when the other fields are valid.</summary>
    public string status = "";
    public string country = "";

    /// <summary>Two-letter country code.</summary>
    public string countryCode = "";
}
