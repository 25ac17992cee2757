using Gildbrook.Contract.Support;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Support;

/// <summary>Determines the player's country, once per installation.</summary>
public static class GetCountryCode
{
    /// <summary>Selects the fields of the reply: status, country and country code.</summary>
    private const int Fields = 49155;

    private static readonly AppState<string> _address = new(static () => "");
    private static readonly AppState<string> _key = new(static () => "");

    /// <summary>Address of the service. By default, the game's own server.</summary>
    public static string Address
    {
        get => _address.Value.Length > 0 ? _address.Value : NetworkDefines.NET_SERVER_ADDR + CommonService.CountryPath;
        set => _address.Value = value;
    }

    /// <summary>Access key, for services that need one.</summary>
    public static string Key
    {
        get => _key.Value;
        set => _key.Value = value;
    }

    public static void TryGetCountryCode()
    {
        if (DataManager.CountryCode.Length == 0)
            CommonServiceCall.Send<ipAPIData>($"{Address}?fields={Fields}&key={Uri.EscapeDataString(Key)}", Keep);
    }

    private static void Keep(ipAPIData answer)
    {
        if (answer.status != "success" || answer.countryCode.Length == 0)
            return;

        DataManager.CountryCode = answer.countryCode.ToUpperInvariant();
        // The title may have requested this list before the country was known, so that nothing matched.
        GetFAQButtonStatus.TryGetState();
    }
}
